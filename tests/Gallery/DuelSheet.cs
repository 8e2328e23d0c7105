using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Texts;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Hud.Cheats;
using Farshot.Game.Match.Hud.Damage;
using Farshot.Game.Match.Hud.Overlays;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The HUD of a duel, at moments with much text.</summary>
internal static class DuelSheet
{
    public static readonly Entry[] All =
    [
        .. from language in new[] { Localization.English, "DE" }
           from moment in new (string Name, Action<Moment> Show, bool IsNear, double Seconds)[]
           {
               ("aim", Aim, false, 0.6), ("hit", Hit, true, 0.25), ("struck", Struck, true, 0.25), ("feats", Feats, true, 1.75),
               ("headshot", Headshot, true, 1), ("laugh", Laugh, true, 0.9), ("event", Event, true, 0.45), ("cheats", Cheats, false, 0.3),
           }
           select new WorldEntry($"hud-{moment.Name}-{language}", () => Build(language, moment.Show, moment.IsNear), moment.Seconds),
    ];

    private static void Aim(Moment moment)
    {
        moment.Player.AddAttribute<EffectsTag, TurnEffectAttribute>();
        moment.View.SetAngle(-60, 30, -22);
        moment.View.RememberPreviousAngle();
        moment.View.SetAngle(-60, 30, -41);
        moment.View.ShowCancelZoneReady();
        moment.View.InstantiateTutorialAngle();
        moment.View.ShowTooEarly();
    }

    private static void Hit(Moment moment)
    {
        moment.Enemy.InvokeOnHealthChanged(412, -248, 900);
        moment.View.DamageFlyOffs.Show(moment.Struck, 248, 900);
        moment.View.ShowHeadshot(false, 248);
        SceneObject head = new("Head");
        head.Transform.Position = moment.Struck;
        moment.Show<ComicBubbleOverlayController>(ComicBubbleOverlayController.Build()).Play(head.Transform, moment.View.DamageFlyOffs.Flight);
    }

    private static void Struck(Moment moment)
    {
        moment.Player.InvokeOnHealthChanged(212, -148, 900);
        moment.View.DamageFlyOffs.Show(moment.Struck, 148, 900);
        moment.View.ShowHeadshot(false, 148);
    }

    private static void Feats(Moment moment)
    {
        ActionFeatsHolder feats = new();
        moment.View.InitializeActionPhaseUI(true, 24);
        moment.View.ShowRewards([feats.Find(ActionFeat.Bullseye)!, feats.Find(ActionFeat.KneeHit)!, feats.Find(ActionFeat.Shooter)!], [31, 18, 10]).Forget();
        moment.Player.InvokeOnHealthChanged(96, -310, 1040);
        moment.View.LowHealthVignette.Group.Alpha = 0.8f;
    }

    private static void Cheats(Moment moment)
    {
        var cheats = GameplayCheatsContainer.Build(moment.Player, moment.Enemy);
        cheats.Children[0].Active = true;
        moment.View.Object.Parent!.Children.Add(cheats);
    }

    private static void Event(Moment moment)
    {
        ActionFeatsHolder feats = new();
        moment.View.ActionTournamentIcon.ConfigureServices(new Tournament(), null);
        moment.View.InitializeActionPhaseUI(true, 24);
        moment.View.ShowRewards([feats.Find(ActionFeat.Bullseye)!], [31]).Forget();
        moment.Numbers.Show(moment.View.DamageFlyOffs.Object, new(), moment.Struck, 248, isCritical: true);
    }

    private sealed class Tournament : IActionTournamentScoringModelReadOnly
    {
        public bool Enabled => true;
        public bool EventInProgress => true;
        public int MatchBonus => 5;
        public IReadOnlyDictionary<ActionFeat, int> ComboFeatRewards { get; } = new Dictionary<ActionFeat, int> { [ActionFeat.Bullseye] = 12 };
    }

    private static void Headshot(Moment moment)
    {
        moment.View.ShowHeadshot(false, 248);
        moment.Show<HeadshotOverlayController>(HeadshotOverlayController.Build()).Play(moment.Face!);
    }

    private static void Laugh(Moment moment)
    {
        moment.View.SpeedLines.Show();
        moment.View.PlayStunAnimation();
        moment.View.ShowLowAccuracy(62.5f);
        moment.Show<PlayerLaughOverlayController>(PlayerLaughOverlayController.Build(isRight: false, isLaughing: true)).Play(moment.Face!);
        moment.Show<PlayerLaughOverlayController>(PlayerLaughOverlayController.Build(isRight: true, isLaughing: false)).Play(moment.Face!);
    }

    private static SceneObject Build(string language, Action<Moment> show, bool isNear)
    {
        var scene = DuelScene.Build("autumn_forest");
        var enemy = scene.Require<Arena>().EnemyStart.At;
        if (isNear)
        {
            var camera = scene.GetInTree<Camera>()!.Transform;
            camera.Position = enemy + new Vector3(-1.6f, 1.7f, -4.6f);
            camera.Rotation = Turn.Towards(enemy + new Vector3(0, 1, 0) - camera.Position);
        }
        scene.Components.Add(new Moment { Language = language, OnShow = show, Struck = enemy + new Vector3(0, 1.3f, 0) });
        return scene;
    }

    /// <summary>Opens the screen with two fighters created only for it.</summary>
    internal sealed class Moment : Component
    {
        [Inject] private readonly UIService screens = null!;
        [Inject] private readonly UiLayers layers = null!;
        [Inject] private readonly Localization texts = null!;
        [Inject] private readonly AssetCache assets = null!;
        [Inject] private readonly HitDamageNumbers numbers = null!;

        public HitDamageNumbers Numbers => numbers;

        public required string Language { get; set; }
        public required Action<Moment> OnShow { get; set; }
        public required Vector3 Struck { get; set; }

        public GameplayView View { get; private set; } = null!;
        public FighterFace? Face { get; private set; }
        private static readonly People People = new();

        public Player Player { get; } = new() { AddsDamageReceivers = false };
        public Enemy Enemy { get; } = new() { AddsDamageReceivers = false };

        public T Show<T>(SceneObject overlay) where T : class
        {
            layers[UILayer.Base].Object.Children.Add(overlay);
            return overlay.Require<T>();
        }

        protected override void OnStart() => Open().Forget();

        private async Task Open()
        {
            texts.SetLanguage(Language);
            Face = await FighterFace.Load(new(assets), Cast.Wardrobe.Dress("mara", ["SportsUniformRare", "BrassGogglesRare"], isDetailed: true));
            Add(Player, 1040, 730);
            Add(Enemy, 900, 660);
            View = screens.CreateScreen<GameplayView>(GameplayViewController.AssetName);
            View.Initialize(new(Player, Enemy)
            {
                PlayerFace = People.PortraitOf("robin"),
                EnemyFace = People.PortraitOf("mara"),
                PlayerName = "Robin",
                EnemyName = "Mara Montgomery",
                PlayerPower = 1284,
                EnemyPower = 1190,
                IsHealthWarningShown = true,
                AreDamageFlyOffsShown = true,
                MoneyFly = new() { IsEnabled = true },
            });
            screens.ShowScreen(View, UILayer.Base);
            View.LeaguesWidget.SetActive(false);
            View.SetAngleVisible(OnShow == Aim);
            OnShow(this);
        }

        private void Add(Character fighter, float most, float health)
        {
            HealthAttribute left = new();
            left.SetMaxValue(most);
            left.SetValue(health);
            fighter.AddAttribute<CharacteristicsTag>(left);
            Object.Children.Add(new("Fighter") { Components = { new CharacterComponents(), fighter } });
        }
    }
}
