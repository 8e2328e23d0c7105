/*
 * Lets a tester pick a bone, an offset from it and a deliberate miss, and passes the choice on
 * through the Force callback. The buttons change one field each and then call Apply, which
 * refreshes the labels and sends the complete choice again. Showing the panel sends the current
 * choice and hiding it sends null. The fields keep their values in between, so a reopened panel
 * resumes where it was.
 */
using System.Globalization;
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Projectiles.Fake;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Hud.Cheats;

/// <summary>Cheat panel that chooses where a fighter's shots hit, regardless of the aim. While hidden it has no effect.</summary>
public sealed class ForceShootTarget : Component
{
    /// <summary>
    /// Change of the offset per click, on either axis.
    /// </summary>
    private const float OffsetDelta = 0.1f;
    private const float Below = 100; // far enough down to miss everything

    /// <summary>
    /// The arrow buttons step through this order, starting with the head. The list must not be
    /// empty, since Turn divides by its length.
    /// </summary>
    private static readonly HumanBone[] Bones =
    [
        HumanBone.Head, HumanBone.Chest, HumanBone.LeftLowerLeg, HumanBone.LeftUpperLeg, HumanBone.RightLowerLeg, HumanBone.RightUpperLeg,
        HumanBone.LeftFoot, HumanBone.RightFoot,
    ];

    private int bone;
    private Vector2 offset;
    private bool isMissing;

    public required Label CurrentBone { get; set; }
    public required Label OffsetText { get; set; }
    public required ButtonLook MissLook { get; set; }

    /// <summary>Redirects the next shots; null stops that.</summary>
    public required Action<ForceShootMeta?> Force { get; set; }

    public static SceneObject Build(string name, Action<ForceShootMeta?> force)
    {
        var (current, offsets) = (Label("Bone", 250), Label("Offset", 170));
        // The Miss button and the target need each other. The lambda captures the variable, not
        // its value, so it finds the target assigned below by the time of a click.
        ForceShootTarget target = null!;
        var miss = CheatButton("Miss", 110, () => target.SetMissing(!target.isMissing));
        target = new()
        {
            CurrentBone = current.Require<Label>(),
            OffsetText = offsets.Require<Label>(),
            MissLook = miss.Require<ButtonLook>(),
            Force = force,
        };
        // Starts inactive, so building the panel redirects no shots until it is shown.
        return new(name)
        {
            Active = false,
            Components = { new Placement { Fit = Fit.Both }, new VerticalGroup { Spacing = 6, Alignment = new(0, 0.5f) }, target },
            Children =
            {
                Row(CheatButton("<", 60, () => target.Turn(-1)), current, CheatButton(">", 60, () => target.Turn(1)), miss),
                Row(
                    CheatButton("x-", 60, () => target.Move(-1, 0)), CheatButton("x+", 60, () => target.Move(1, 0)), offsets,
                    CheatButton("y-", 60, () => target.Move(0, -1)), CheatButton("y+", 60, () => target.Move(0, 1))),
            },
        };

        static SceneObject Label(string name, float width) => Parts.Label(name, "", TextStyles.Number with { Size = 28 }, Placement.Sized(width, 60));
    }

    internal static SceneObject Row(params ReadOnlySpan<SceneObject> parts)
    {
        SceneObject row = new("Row") { Components = { new Placement { Fit = Fit.Both }, new HorizontalGroup { Spacing = 6 } } };
        foreach (var part in parts) row.Children.Add(part);
        return row;
    }

    /// <summary>
    /// The handler is attached once at creation and lives as long as the button.
    /// </summary>
    internal static SceneObject CheatButton(string text, float width, Action click)
    {
        var button = Buttons.Text(text, Tone.Dusk, width, 60, TextStyles.Number with { Size = 26, MinSize = 16 });
        button.Button.OnPointerClick += click;
        return button;
    }

    protected override void OnEnable() => Apply();

    protected override void OnDisable() => Force(null);

    private void Turn(int by)
    {
        // Adding the length keeps the remainder from going negative: with 8 bones, stepping back
        // from 0 gives (0 - 1 + 8) % 8 = 7, and stepping on from 7 gives 0.
        bone = (bone + by + Bones.Length) % Bones.Length;
        Apply();
    }

    private void Move(int x, int y)
    {
        // Clicks add up without a limit, and choosing another bone keeps the offset.
        offset += new Vector2(x, y) * OffsetDelta;
        Apply();
    }

    private void SetMissing(bool isOn)
    {
        isMissing = isOn;
        MissLook.Tone = isOn ? Tone.Green : Tone.Dusk;
        Apply();
    }

    private void Apply()
    {
        CurrentBone.Text = $"{Bones[bone]}";
        // The invariant culture keeps a point as decimal separator. The label shows the chosen
        // offset even while missing is on, without the shift below.
        OffsetText.Text = string.Create(CultureInfo.InvariantCulture, $"[{offset.X:0.#}]:[{offset.Y:0.#}]");
        // A miss lowers only the value that is sent: an offset of (0.2, 0) goes out as (0.2,
        // -100). The field stays untouched, so switching the miss off restores the chosen spot.
        Force(new(ForceTarget: Bones[bone], Offset: isMissing ? offset - new Vector2(0, Below) : offset));
    }
}
