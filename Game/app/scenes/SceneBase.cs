namespace Plumefrolic;

/// <summary>A scene of the game: its logic here, its things in an engine scene of the same purpose.</summary>
public abstract class SceneBase(string sceneName) : State
{
    /// <summary>The name of the engine scene; null for a scene without one.</summary>
    public virtual string? SceneResourceName => sceneName;

    /// <summary>Whether messages may reach the scene now. Until then they pile up.</summary>
    public virtual bool IsEnableNetworkUpdate() => true;

    public virtual void onNetworkConnected(SESSION_TYPE type, bool bSuccess) { }

    /// <param name="sendFailedType">What could not be sent; -1 when the link closed by itself.</param>
    public virtual void onNetworkClose(SESSION_TYPE type, int sendFailedType) { }

    /// <summary>The network was away and is back.</summary>
    public virtual void NetworkNotReachable() { }
}
