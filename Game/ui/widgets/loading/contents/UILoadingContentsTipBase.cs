namespace Plumefrolic;

/// <summary>What a loading screen shows beside its tip: a piece of the game.</summary>
public abstract class UILoadingContentsTipBase : Component
{
    public abstract void Init(LoadingTipPrefab prefabData);
}
