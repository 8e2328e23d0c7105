/*
 * Starts the battle music with the arena's own piece, and takes that piece back when the scene
 * goes.
 */
using Farshot.Engine;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;
using Farshot.Game.Feedback.Audio;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Plays the music of the arena.</summary>
public sealed class PlayTournamentBackgroundAudioBehaviour : InstantBehaviour
{
    [Inject] private readonly MenuMusicController music = null!;
    [Inject] private readonly DataManager registry = null!;

    public override void Release() => music.BattlePiece = null;

    protected override void Execute()
    {
        // Set before PlayMusic, so the piece is in place when battle music starts; null without an
        // arena.
        music.BattlePiece = registry.GetData<Arena>(Arena.Id)?.Music;
        music.PlayMusic(MenuMusicLocation.Battle);
    }
}
