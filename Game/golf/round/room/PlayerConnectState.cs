namespace Plumefrolic;

public enum PlayerConnectState
{
    PLAYING,
    DISCONNECTED,
    LOADING,
    MAX,
}
