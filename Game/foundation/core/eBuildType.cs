namespace Plumefrolic;

public enum eBuildType
{
    iPhone_AppStore_Global,
    Android_Google_Global,
    Android_Google_China,
    Android_Google_Tstore,
    Max,
}
