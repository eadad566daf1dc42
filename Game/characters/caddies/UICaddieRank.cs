namespace Plumefrolic;

/// <summary>A caddie's rank in stars.</summary>
public sealed class UICaddieRank : Component
{
    /// <summary>Bright ones, each over a pale one.</summary>
    public SceneObject[] m_Stars;

    public int Rank
    {
        set => UIUtil.ShowFirst(m_Stars, value);
    }

    /// <summary>Sets a new rank and animates its last star.</summary>
    public void ShowNewRank(int rank)
    {
        Rank = rank;
        m_Stars[rank - 1].Get<ClipPlayer>()!.Play("BADGE_OPEN");
    }
}
