namespace Plumefrolic.Server;

/// <summary>The key that the last login gave its game. It proves a game that comes back, whichever server it finds then.</summary>
sealed class Session
{
    public uint Key { get; set; }
}
