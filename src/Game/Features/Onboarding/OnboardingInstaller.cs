using Farshot.Engine;

namespace Farshot.Game.Features.Onboarding;

public static class OnboardingInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add(Lessons.BuildConfig());
        services.Add<LessonGuide>();
        services.Add<AimingTutorialController>();
        services.Add<TutorialController>();
        services.Add<FtueLocks>();
    }
}
