namespace Engine;

public sealed class NoDisplayException() : Exception("There is no display to open a window on.");
