namespace Plumefrolic;

/// <summary>The treats that can be had for the next round. They are paid with it.</summary>
public sealed class UI_SingleLeagueBuffBooster : UIPopupBase
{
    public SceneObject m_Items;

    List<UISingleTreat> treats = [];

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<SingleLeagueBuffBooster> boosters = League.Boosters;
        treats = UIUtil.ResizeChildren<UISingleTreat>(m_Items.Transform, boosters.Count);
        for (int i = 0; i < boosters.Count; i++) treats[i].SetUI(boosters[i]);
    }

    public void OnClickClose() => OnClose();
}
