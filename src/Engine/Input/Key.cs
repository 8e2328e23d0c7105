namespace Farshot.Engine.Input;

/// <summary>The keys that mean something beside the letters they type.</summary>
public enum Key { Enter, Escape, Tab, Backspace, Delete, Left, Right, Home, End }
