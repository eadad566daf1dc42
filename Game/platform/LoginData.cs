namespace Plumefrolic;

/// <summary>Who plays on this device.</summary>
public sealed class LoginData : Singleton<LoginData>
{
    /// <summary>A guest plays under this key until an account gives another.</summary>
    public long playerID = 1;

    public string teamName = "";
}
