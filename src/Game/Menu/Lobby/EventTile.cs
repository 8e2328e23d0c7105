using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// Event button at the side of the lobby. Shows the event's state: locked, starting soon, running, or with a reward. Only an
/// event with a reward is animated. The name is shown until the event is unlocked; afterwards the shield is enough.
/// </summary>
public sealed class EventTile : GlidingLook, IPressLook
{
    private const float ShieldHeight = 194;

    private static readonly TextStyle NameStyle = TextStyles.Number with { Size = 34, MinSize = 22 };
    private static readonly Tone Closed = new(Color.Parse("#8f87b8"), Color.Parse("#625a8e"), Color.Parse("#3b3464"));

    [Inject] private readonly Localization texts = null!;

    private SequenceTweener? hopping;
    private (EventLook, string Name, State) shown;

    public required EventLook Look { get; set; }
    public required Surface Surface { get; set; }

    /// <summary>The content of the shield. An event may add pictures of its own.</summary>
    public required Placement Face { get; set; }
    public required Image Emblem { get; set; }
    public required SceneObject Lock { get; set; }
    public required Label Name { get; set; }

    /// <summary>Above the status: what its time means, such as "Starts in".</summary>
    public required Label Caption { get; set; }

    /// <summary>Both are visible while there is a reward.</summary>
    public required SceneObject Prize { get; set; }
    public required SceneObject Sun { get; set; }

    /// <summary>Below the shield: a time, the number of wins that unlocks the event, or a word.</summary>
    public required Label Status { get; set; }
    public required Surface StatusPlate { get; set; }

    /// <summary>The elapsed part of the event, or the left team's share of all points in front of the other team's colour.</summary>
    public required BarFill Share { get; set; }
    public required BarFill RivalShare { get; set; }

    /// <summary>The player's place or points; visible while the event is running.</summary>
    public required Label Score { get; set; }

    public static SceneObject Build(EventLook look)
    {
        var emblem = Parts.Icon("Emblem", SignIcons.Question, Placement.At(0.5f, 0.5f, 0, 6, 132, 132));
        var shut = Parts.Icon("Lock", SignIcons.Lock, Placement.At(0.5f, 0.5f, 50, -16, 70, 70));
        var prize = Parts.Icon("Prize", ChestIcons.GoldChest, Placement.At(0.5f, 0.5f, 48, -18, 94, 94));
        SceneObject face = new("Face") { Components = { Placement.Fill(new(0, 0, 0, EventTileSkin.Lip)) }, Children = { emblem, shut, prize } };
        Surface surface = new();
        SceneObject shield = new("Shield") { Components = { Placement.AlongTop(ShieldHeight), surface }, Children = { face } };
        SceneObject sun = new("Sun")
        {
            Components = { Placement.At(0.5f, 0.5f, 0, 14, 400, 400), new Image { Picture = new SunPicture(Color.White), IsHitTarget = false },
                UIAnimation.Spin(24) },
        };
        var name = Parts.Label("Name", "", NameStyle, Placement.At(0.5f, 0, 0, -44, LobbyWidget.Width + 16, 42));

        var caption = Parts.Label("Caption", "", TextStyles.Number with { Size = 29, MinSize = 18 }, Placement.At(0.5f, 0, 0, 48, LobbyWidget.Width, 36));

        BarFill share = new(), rivalShare = new();
        var text = Parts.Label("Text", "", TextStyles.Number with { Size = 33, MinSize = 20 }, Placement.Fill(new(10, 0)));
        Surface plate = new() { Skin = new WellSkin(), IsHitTarget = false };
        SceneObject status = new("Status")
        {
            Components = { Placement.AlongBottom(52), plate },
            Children =
            {
                new("Rival share") { Components = { Placement.Fill(new(4)), rivalShare } },
                new("Share") { Components = { Placement.Fill(new(4)), share } },
                text,
            },
        };
        var score = Parts.Label("Text", "", TextStyles.Number with { Size = 31 }, new() { Fit = Fit.Both });
        SceneObject scorePlate = new("Score")
        {
            Components = { new Placement
            {
                AnchorMin = new(0, 1),
                AnchorMax = new(0, 1),
                Pivot = new(0, 0.5f),
                Position = new(-14, -4),
                SizeDelta = new(0, 44),
                Fit = Fit.Width,
            }, new Surface { Skin = new WellSkin(), IsHitTarget = false }, new HorizontalGroup { Padding = new(14, 0) } },
            Children = { score },
        };

        return new(look.Name)
        {
            Components =
            {
                Placement.Sized(LobbyWidget.Width, LobbyWidget.Height),
                new HitArea(),
                new Button(),
                new EventTile
                {
                    Look = look, Surface = surface, Face = face.Require<Placement>(), Emblem = emblem.Image, Lock = shut,
                    Name = name.Label, Caption = caption.Label, Prize = prize, Sun = sun,
                    Status = text.Label, StatusPlate = plate, Share = share, RivalShare = rivalShare,
                    Score = score.Label,
                },
            },
            Children = { sun, shield, scorePlate, status, caption, name },
        };
    }

    /// <param name="wins">The number of wins that unlocks the event.</param>
    public void ShowLocked(string wins) => Show(new(wins) { IsLocked = true });

    /// <summary>Unlocked, but not started yet.</summary>
    /// <param name="caption">Stands above the time.</param>
    public void ShowWaiting(string time, string caption = "") => Show(new(time) { Caption = caption });

    /// <param name="caption">Stands above the time.</param>
    /// <param name="share">The elapsed part of the event, or the left team's share of all points, from 0 to 1.</param>
    /// <param name="score">The player's place or points.</param>
    public void ShowRunning(string time, string caption = "", float share = 0, string score = "") =>
        Show(new(time) { Caption = caption, Share = share, Score = score });

    /// <summary>The player must act before taking part.</summary>
    public void ShowCall(string word) => Show(new(word) { IsCalling = true });

    /// <summary>The event is over, and there is a reward to claim.</summary>
    public void ShowReward(string word) => Show(new(word) { IsCalling = true, HasReward = true });

    public void ShowPress(bool isDown) => GlideTo(isDown ? 1 : 0, isDown ? 0.08f : 0.15f, isDown ? Ease.OutQuad : Ease.OutBack);

    protected override void Show(float place)
    {
        EventTileSkin skin = new(Lock.Active ? Closed : Look.Tone, Lock.Active ? null : Look.Rival, place);
        Surface.Skin = skin;
        Face.Position = Face.Position with { Y = EventTileSkin.Lip / 2 - skin.Depth };
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        hopping?.Rewind();
        shown = default; // restarts the animation when the tile is shown again
    }

    private void Show(State state)
    {
        var next = (Look, texts.GetTranslation(Look.Name), state);
        if (next == shown) return; // called every second
        shown = next;
        Lock.Active = Name.Object.Active = state.IsLocked;
        (Name.Text, Caption.Text, Status.Text, Score.Text) = (shown.Name, state.Caption, state.Status, state.Score);
        Emblem.Object.Active = Look.Emblem is not null;
        (Emblem.Picture, Emblem.Alpha) = (Look.Emblem, state.IsLocked ? 0.45f : 1);
        StatusPlate.Skin = state.IsCalling ? new ButtonSkin(Tone.Green, 26, 8) : new WellSkin();
        (Share.Object.Active, Share.FillAmount, Share.Tone) = (state.Share > 0, state.Share, Look.Tone);
        RivalShare.Object.Active = state.Share > 0 && Look.Rival is not null;
        RivalShare.Tone = Look.Rival ?? Look.Tone;
        Score.Object.Parent!.Active = state.Score.Length > 0;
        Sun.Active = Prize.Active = state.HasReward;
        hopping?.Rewind();
        if (state.HasReward) hopping = Face.Object.PlayMotion("reward_hop");
        Show(Place);
    }

    private sealed record State(string Status)
    {
        public string Caption { get; init; } = "";
        public bool IsLocked { get; init; }
        public bool IsCalling { get; init; }
        public bool HasReward { get; init; }
        public float Share { get; init; }
        public string Score { get; init; } = "";
    }
}
