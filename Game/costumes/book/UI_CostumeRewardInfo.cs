namespace Plumefrolic;

/// <summary>The prize for each set in a golfer's book, and whether the player already has it.</summary>
public sealed class UI_CostumeRewardInfo : UIPopupBase
{
    public InfinityScrollView m_List;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_List.Show([.. CostumeBookPage.GetPages(Golfers.CurrentCharacter).Where(static page => page.Set is not null)]);
    }

    public void OnClickTaken() => UIWindowManager.Instance?.ShowCostumeSetRewardResult();
}
