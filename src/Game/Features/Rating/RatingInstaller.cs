using Farshot.Engine;

namespace Farshot.Game.Features.Rating;

public static class RatingInstaller
{
    public static void Install(ScopeBuilder services) => services.Add<CustomAppRater>();
}
