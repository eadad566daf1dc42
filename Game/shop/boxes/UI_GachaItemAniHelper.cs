namespace Plumefrolic;

/// <summary>A prize that lies face down until it is turned over. Legends shine through, and wait for a touch of their own.</summary>
public sealed class UI_GachaItemAniHelper : Component
{
    public UI_RewardItem m_Face;
    public SceneObject m_Back;
    public SceneObject m_Golden;
    public SceneObject[] m_RankStars;

    public bool IsOpen { get; private set; }

    public bool IsLegend => m_Face.ServerInfo!.itemRank >= (byte)eITEM_RANK.LEGENDARY;

    public Action<UI_GachaItemAniHelper>? Touched { get; set; }

    public void SetUI(ITEM_INFO item)
    {
        IsOpen = false;
        m_Face.SetReward(item);
        UIUtil.ShowFirst(m_RankStars, item.itemRank);
        Object.Get<ClipPlayer>()!.Stop();
        (m_Back.Active, m_Face.Object.Active, m_Golden.Active) = (true, false, IsLegend);
        m_Back.Transform.LocalScale = System.Numerics.Vector3.One;
    }

    public void ForceOpen()
    {
        if (IsOpen) return;
        IsOpen = true;
        Object.Get<ClipPlayer>()!.Play("CARD_OPEN");
    }

    public void OnClickCard() => Touched?.Invoke(this);
}
