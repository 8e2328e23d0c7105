using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Feedback.Input;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class PreviewTests
{
    private static readonly Vector2 Finger = new(540, 960);

    [Fact]
    public void Weapon_is_hidden_until_its_fighter_is_dressed()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        game.Play(async () =>
        {
            var fighter = await game.Get<FighterPreviews>().Build("mara", "axe_idle", "LifeguardAxe");
            game.World.Open(fighter);
            var (clothes, weapon) = (fighter.Require<CharacterRenderingComponents>(), fighter.GetInTree<Weapon>()!.Object);
            foreach (var slot in new[] { EquipmentSlotType.Uniform, EquipmentSlotType.Glasses })
            {
                await Wait.NextFrame();
                Assert.Equal((false, false), (clothes.IsDressed, weapon.Active));
                clothes.Wear(slot, "");
            }
            await Wait.Until(() => clothes.IsDressed);
            Assert.True(weapon.Active);
        });
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Preview_fighter_rotates_with_a_drag_and_reacts_to_taps()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        _ = game.Get<InputManager>();
        var events = game.Get<EventsManager>();
        PlayerInteractableRotator rotator = new() { IsMainMenu = true, MainMenuAnimationTriggers = ["Victory", "Laugh", "Spin", "Dance"] };
        game.Play(async () =>
        {
            var figure = await game.Get<FighterTemplates>().BuildPreview();
            game.World.Open(new("Lobby")
            {
                Components = { Placement.Fill(), new CanvasLayer() },
                Children = { figure.Object, new("Touch area") { Components = { Placement.Fill(), new HitArea(), rotator } } },
            });
            var animator = figure.Object.Require<Animator>();
            await Wait.Seconds(1);
            Assert.Equal(rotator.RestAngleY, Angle(), 0.1f);

            HashSet<string> answers = [];
            for (var (tap, last) = (0, ""); tap < 12; tap++)
            {
                game.Host.Pointers.Press(0, Finger);
                await Wait.NextFrame();
                game.Host.Pointers.Release(0, Finger);
                await Wait.Seconds(0.3);
                Assert.NotEqual(last, animator.StateOf());
                answers.Add(last = animator.StateOf());
            }
            Assert.Equal(rotator.MainMenuAnimationTriggers.Order(), answers.Order());

            await Wait.Until(() => animator.StateOf() == "Idle/Bow");
            game.Host.Pointers.Press(0, Finger);
            await Wait.NextFrame();
            game.Host.Pointers.Press(0, Finger + new Vector2(100, 0));
            await Wait.Seconds(0.1);
            Assert.Equal(rotator.RestAngleY - 35, Angle(), 0.1f);
            game.Host.Pointers.Press(0, Finger + new Vector2(3, 0));
            await Wait.NextFrame();
            game.Host.Pointers.Release(0, Finger + new Vector2(3, 0));
            await Wait.Seconds(0.3);
            Assert.Equal("Idle/Bow", animator.StateOf()); // a drag is no tap, even to and fro
            rotator.SetActive(false);
            rotator.SetActive(true);
            Assert.Equal(rotator.RestAngleY, Angle(), 0.1f);

            events.Fire(new LobbyLeaguePanelFoldChanged(Unfolded: true));
            await Wait.Seconds(4);
            Assert.Equal("Crouch", animator.StateOf());

            float Angle() => Turn.AnglesOf(figure.Transform.WorldRotation).Y;
        });
        Assert.Empty(game.Errors);
    }
}
