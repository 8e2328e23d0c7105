namespace Farshot.Engine.Input;

/// <summary>The keys with a function of their own, beside typed text.</summary>
public enum Key { Enter, Escape, Tab, Backspace, Delete, Left, Right, Home, End }
