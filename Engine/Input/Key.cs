namespace Engine;

/// <summary>The keys that the game listens to. Back is the phone's back key and Escape.</summary>
public enum Key
{
    Back,
    Enter,
    Space,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    F1,
    LeftShift,
    P,
    S,

    /// <summary>Selects all text: A with the command key.</summary>
    SelectAll,

    /// <summary>The right mouse button.</summary>
    RightMouse,
}
