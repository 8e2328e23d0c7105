using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Feats;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Results;

/// <summary>Services of <see cref="LoseGameViewControllerBase"/>; the derived controllers request their own.</summary>
public sealed record LoseGameDependencies(
    UIService Screens,
    LoadingManager Loading,
    IAdvertisementsManager Advertisements,
    RewardDoubling Doubling,
    ActionFeatsController Feats,
    ILeaguesSystem Leagues,
    ILeaguesExperienceHandler LeaguePoints,
    DataManager Registry,
    ItemsCombatHelper Combat);
