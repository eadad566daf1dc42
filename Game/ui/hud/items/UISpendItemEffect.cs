namespace Plumefrolic;

/// <summary>What bursts out of a thing as it is used: sparks of its own for each.</summary>
public sealed class UISpendItemEffect : Component
{
    /// <summary>In the order of the things.</summary>
    public SceneObject[] spendEffect;

    /// <summary>Those that still fly must not go on when the things come back.</summary>
    protected override void OnDisabled() => Init();

    public void Init()
    {
        foreach (SceneObject effect in spendEffect) effect.Active = false;
    }

    /// <param name="index">Below 0 for what has none.</param>
    public void Activate(int index)
    {
        if (index < 0 || !Running) return;
        spendEffect[index].Active = false;
        spendEffect[index].Active = true;
    }
}
