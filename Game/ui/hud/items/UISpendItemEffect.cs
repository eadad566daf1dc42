namespace Plumefrolic;

/// <summary>The effects for using items, with different particles for each.</summary>
public sealed class UISpendItemEffect : Component
{
    /// <summary>In the same order as the items.</summary>
    public SceneObject[] spendEffect;

    /// <summary>Stops the effects, which would otherwise continue when the items are shown again.</summary>
    protected override void OnDisabled() => Init();

    public void Init()
    {
        foreach (SceneObject effect in spendEffect) effect.Active = false;
    }

    /// <param name="index">Negative for an item without an effect.</param>
    public void Activate(int index)
    {
        if (index < 0 || !Running) return;
        spendEffect[index].Active = false;
        spendEffect[index].Active = true;
    }
}
