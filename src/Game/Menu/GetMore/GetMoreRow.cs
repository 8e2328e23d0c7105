using Farshot.Engine.Canvas;

namespace Farshot.Game.Menu.GetMore;

/// <summary>A place where the player can earn what he lacks, and the way there.</summary>
public sealed record GetMoreRow(Picture Icon, string Title, string Description, Action Go);
