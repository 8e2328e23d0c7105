using Farshot.Engine.Canvas;

namespace Farshot.Game.Menu.GetMore;

/// <summary>Row of the popup: a source of the missing currency, and the navigation to it.</summary>
public sealed record GetMoreRow(Picture Icon, string Title, string Description, Action Go);
