namespace Plumefrolic.Server;

/// <summary>The key from the last login. A returning game uses it to authenticate, even with another server.</summary>
sealed class Session
{
    public uint Key { get; set; }
}
