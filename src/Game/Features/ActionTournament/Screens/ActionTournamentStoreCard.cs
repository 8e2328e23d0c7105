/*
 * Builds and updates the store card of one costume part. Build creates both faces of the card,
 * Locked and Won, along with a buy button and a label for a full part, and stores references to
 * them in the component. Show then picks the face and the footer from a State and writes the
 * numbers, so it can be called again after each purchase. It keeps no state of its own and spends
 * nothing. Celebrate only plays the unlock effects.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Store card of a costume's part: shards first unlock it, and then buy more of its cards.</summary>
public sealed class ActionTournamentStoreCard : Component
{
    public const float Width = 200;
    public const float Height = 420;

    /// <summary>
    /// Height of the picture part. With the button's 108 it makes 400 of the 420 in Height, which
    /// leaves a gap of 20 between them.
    /// </summary>
    public const float CardHeight = 292;

    /// <param name="IsWon">The player owns the part.</param>
    /// <param name="Given">Shards already spent on unlocking it.</param>
    /// <param name="Needed">Shards that unlock it.</param>
    /// <param name="Price">Cost of the next tap.</param>
    /// <param name="IsFull">The part has all stars; there is nothing more to buy.</param>
    public readonly record struct State(bool IsWon, int Given, int Needed, int Price, int Level = 0, int Power = 0, bool IsFull = false);

    public required EquipmentSlotType Slot { get; set; }
    public required FilePicture Icon { get; set; }
    /// <summary>
    /// The same translator instance is placed on the level label in BuildWon, so setting its values
    /// here changes the text on the card.
    /// </summary>
    public required Translator Level { get; set; }
    public required SceneObject Locked { get; set; }
    public required SceneObject Won { get; set; }
    /// <summary>
    /// Holds Given / Needed as a fraction: 30 of 120 shards fill 0.25 of the bar. The cast to float
    /// in Show matters, because integer division would give 0 until the part is complete.
    /// </summary>
    public required BarFill Fill { get; set; }
    public required Label Progress { get; set; }
    public required Label Power { get; set; }
    public required Button Button { get; set; }
    /// <summary>
    /// This is the button's own label, so the price disappears with the button when the part is
    /// full.
    /// </summary>
    public required Label Price { get; set; }
    public required SceneObject Full { get; set; }

    public static SceneObject Build(EquipmentSlotType slot, TournamentLook look)
    {
        var icon = FilePicture.Build("Icon", "", Placement.At(0.5f, 1, 0, -34, 184, 184));
        // The bar and the power pill are created before the faces that contain them, because the
        // component below needs their fill and labels.
        var bar = Bars.Progress(168, 40, look.Accent, 0, " ").Hang(0.5f, 0, 0, 18);
        var locked = BuildLocked(bar);
        Translator level = new() { Key = "AT.CardLevel", Values = [1] };
        var power = Counters.Pill(StatIcons.CombatPower, "", 42).Hang(0.5f, 0, 0, 17);
        var won = BuildWon(level, power);
        var button = Buttons.IconText(look.Shard, "", Tone.Green, Width, 108, TextStyles.Button with { Size = 50 }).Hang(0.5f, 0, 0, 0);
        // Lies in the same place at the foot as the button. Show activates exactly one of the two,
        // depending on IsFull.
        var full = Parts.Label("Full", "", TextStyles.Button with { Size = 44 }, Placement.At(0.5f, 0, 0, 14, Width, 80), Tone.Gold.Top);
        full.Translate("Upgrade.Max");
        return new($"{slot}")
        {
            Components =
            {
                Placement.Sized(Width, Height),
                new ActionTournamentStoreCard
                {
                    Slot = slot,
                    Icon = icon.Require<FilePicture>(),
                    Level = level,
                    Locked = locked,
                    Won = won,
                    Fill = bar.Fill,
                    Progress = bar.Label,
                    Power = power.Label,
                    Button = button.Button,
                    Price = button.Label,
                    Full = full,
                },
            },
            Children =
            {
                new("Card")
                {
                    Components = { Placement.At(0.5f, 1, 0, 0, Width, CardHeight), new Surface { Skin = new CardSkin(RarityType.Epic), IsHitTarget = false } },
                    Children =
                    {
                        icon,
                        locked,
                        won,
                    },
                },
                button,
                full,
            },
        };
    }

    /// <summary>The part before it is unlocked: the progress of its shards, and a lock.</summary>
    private static SceneObject BuildLocked(SceneObject bar) => new("Locked")
    {
        Components = { Placement.Fill() },
        Children = { bar, Parts.Icon("Lock", SignIcons.Lock, Placement.Around(1, 1, -22, -22, 66)) },
    };

    /// <summary>The unlocked part: its level and its combat power.</summary>
    private static SceneObject BuildWon(Translator level, SceneObject power) => new("Won")
    {
        Components = { Placement.Fill() },
        Children =
        {
            power,
            new("Level")
            {
                Components =
                {
                    Placement.At(0, 1, 18, -12, 120, 42),
                    new Label { Style = TextStyles.Number with { Size = 32, MinSize = 20, Side = TextSide.Left } },
                    level,
                },
            },
            Parts.Icon("Tick", SignIcons.Check, Placement.Around(1, 1, -22, -22, 66)),
        },
    };

    /// <param name="shards">The player's shards.</param>
    public void Show(string picture, State state, int shards)
    {
        Icon.Path = picture;
        // Written for a locked part too, where it is not seen because the Won face is inactive.
        Level.Values = [state.Level];
        (Locked.Active, Won.Active) = (!state.IsWon, state.IsWon);
        // White leaves the picture's colours as they are, while the violet tint dims a part that
        // is not yet won.
        Icon.Object.Require<Image>().Color = state.IsWon ? Color.White : Color.Parse("#8f7fb8");
        (Fill.FillAmount, Progress.Text) = (state.Given / (float)state.Needed, $"{state.Given}/{state.Needed}");
        Power.Text = $"{state.Power}";
        (Button.Object.Active, Full.Active, Price.Text) = (!state.IsFull, state.IsFull, $"{state.Price}");
        var look = Button.Object.Require<ButtonLook>();
        // The second condition matters when the price is 0: a player with 0 shards passes the
        // first test, yet a locked part must not look usable then. A part already won needs only
        // enough shards for the price.
        look.IsUsable = shards >= state.Price && (state.IsWon || shards > 0);
        // With 80 of 120 given, a price of 40 reaches 120 and turns the button gold, while a price
        // of 20 reaches only 100 and leaves it green. The tone does not depend on the player's
        // shards, and a part already won stays green.
        look.Tone = !state.IsWon && state.Given + state.Price >= state.Needed ? Tone.Gold : Tone.Green; // gold when the next tap unlocks the part
    }

    /// <summary>Unlock animation: the lock springs off, and light runs over the picture.</summary>
    public void Celebrate()
    {
        // Does not switch the card to its Won face; that takes a call of Show with IsWon set.
        Object.PlayMotion("prize_leap");
        // The burst is created with the card's parent, so the card must already be in a tree, and
        // it is then moved to the card's position.
        StarSparks.Burst(Object.Parent!, 620).WorldPosition = Transform.WorldPosition;
        Icon.Object.PlayMotion("costume_light");
    }
}
