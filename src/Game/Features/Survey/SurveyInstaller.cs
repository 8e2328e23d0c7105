using Farshot.Engine;

namespace Farshot.Game.Features.Survey;

public static class SurveyInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<SurveySaveManager>();
        services.Add<SurveyManager>();
    }
}
