namespace Farshot.Engine.Input;

/// <summary>Function keys. All others are reported as typed text.</summary>
public enum Key { Enter, Escape, Tab, Backspace, Delete, Left, Right, Home, End }
