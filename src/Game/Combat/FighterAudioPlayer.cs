using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Audio;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat;

/// <summary>Sound effects of a fighter: cries of pain and death, a breath with each shot, the thud of a fall, and the creaking of the drawn weapon.</summary>
public sealed class FighterAudioPlayer : Component
{
    private const float ThudSpeed = 1.5f; // metres a second; slower falls make no thud

    [Inject] private readonly Mixer mixer = null!;

    private Character character = null!;
    private AnimationsController moves = null!;
    private RagdollController? ragdoll;
    private Body? chest;
    private Voice? voice;
    private bool isFalling;
    private float fallSpeed;

    protected override void OnEnable()
    {
        var fighter = CharacterComponents.GetInstance(this);
        (character, moves, ragdoll) = (fighter.Character!, fighter.Get<AnimationsController>()!, fighter.Get<RagdollController>());
        chest = fighter.Get<Ragdoll>()?.Find(HumanBone.Chest)?.Body;
        character.OnHealthChanged += CryOut;
        character.OnDie += Groan;
        moves.OnAnimationStartEnter += HearMove;
        ragdoll?.OnRagdollStatusChanged += HearFall;
    }

    protected override void OnDisable()
    {
        character.OnHealthChanged -= CryOut;
        character.OnDie -= Groan;
        moves.OnAnimationStartEnter -= HearMove;
        ragdoll?.OnRagdollStatusChanged -= HearFall;
    }

    /// <summary>Detects the end of a fall: the body was falling fast and has suddenly stopped.</summary>
    protected override void OnUpdate()
    {
        if (!isFalling || chest is null) return;
        var speed = -chest.Velocity.Y;
        fallSpeed = MathF.Max(fallSpeed, speed);
        if (fallSpeed < ThudSpeed || speed > fallSpeed / 2) return;
        isFalling = false;
        mixer.Play("body_fall", Transform);
    }

    private void CryOut(float health, float difference, float max)
    {
        if (health > 0 && difference < 0 && health < max) Say("hurt");
    }

    private void Groan() => Say("death");

    private void HearMove(string move)
    {
        if (move == "Shoot") Say("effort");
        else if (move == "Draw") PlayWeapon("draw");
        else if (move == "Draw Finish") PlayWeapon("creak");
    }

    private void HearFall(bool isPhysical) => (isFalling, fallSpeed) = (isPhysical, 0);

    /// <summary>Plays a voice sound. The same sound is not restarted; another one replaces it.</summary>
    private void Say(string key)
    {
        if (voice is { IsPlaying: true } && voice.Name == key) return;
        voice?.Stop();
        voice = mixer.Play(key, Transform);
    }

    private void PlayWeapon(string sound)
    {
        if (character.Components.Get<FighterController>()?.Weapon is { } weapon) mixer.Play($"{weapon.Id.ToLowerInvariant()}_{sound}", Transform);
    }
}
