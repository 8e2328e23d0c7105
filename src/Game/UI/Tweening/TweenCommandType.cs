namespace Farshot.Game.UI.Tweening;

/// <summary>What a <see cref="SequenceTweener"/> can be told to do by itself.</summary>
public enum TweenCommandType { None, Play, Restart, Pause, PlayForward, PlayBackwards, Rewind, Complete }
