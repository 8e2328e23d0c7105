using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Ads;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of rewarded videos: selects how they end until the game is closed, to check the reward in each case.</summary>
public sealed class AdvertisementsDebugger(AdvertisementsManager advertisements) : CustomDebugger
{
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "Advertisements";
    public override int GetOrderIndex() => DebuggerOrdering.Advertisements;
    public override Picture CreateSprite() => SignIcons.Video;

    public override void SetupScreen(Screen screen)
    {
        var before = advertisements.Behaviour;
        screen.Label("A video that somebody asks for:");
        screen.CreateRadioGroup();
        foreach (var (behaviour, label) in new[]
        {
            (VideoBehaviour.Plays, "plays"), (VideoBehaviour.Fails, "plays, and does not count"), (VideoBehaviour.StaysAway, "does not come"),
        })
        {
            var button = screen.RadioButton(label, isOn =>
            {
                if (isOn) advertisements.Behaviour = behaviour;
            });
            if (behaviour == before) button.SetValue(true);
        }
        screen.CloseRadioGroup();
        screen.Space();
        screen.Button("Show one now", () => advertisements.ShowRewarded("Debug").Forget());
    }
}
