namespace Plumefrolic;

/// <summary>An illustration of a loading screen's tip.</summary>
public abstract class UILoadingContentsTipBase : Component
{
    public abstract void Init(LoadingTipPrefab prefabData);
}
