namespace Plumefrolic;

/// <summary>Lets the player choose a piece for the following work.</summary>
public abstract class UI_GearSelect : UIPopupBase
{
    public Q4Text m_DescText;
    public UI_GearTiles m_Tiles;
    public Q4Text EmptyMatGear;

    /// <summary>Explains why a piece may be missing from the list.</summary>
    public Q4Text m_TextWarning;
    public Q4Button m_OKButton;

    /// <summary>Opens the details of the piece, because its tile doesn't show what else would be lost.</summary>
    public Q4Button m_BtnInfo;

    ServerItemData? chosen;

    protected abstract GearChoice Offer(Metadata? metadata);

    /// <summary>Called after the window has closed.</summary>
    protected abstract void Take(ServerItemData gear);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        GearChoice choice = Offer(metadata);
        Choose(null);
        m_Tiles.IsChosen = item => item == chosen;
        m_Tiles.Touched = Choose;
        (m_DescText.TextKey, EmptyMatGear.TextKey, m_TextWarning.TextKey) = (choice.Title, choice.None, choice.Missing);
        m_TextWarning.Object.Active = choice.Things.Count > 0;
        m_Tiles.Show(choice.Things, fromTop: true);
    }

    void Choose(ServerItemData? gear)
    {
        chosen = gear;
        m_OKButton.Interactable = m_BtnInfo.Interactable = gear is not null;
        m_Tiles.ShowMarks();
    }

    public void OnClickInfo() => UIWindowManager.Instance?.ShowGearInfo(chosen!.itemInfo.type, chosen.server_idx);

    public void OnClickOK()
    {
        OnClose();
        if (chosen is not null) Take(chosen);
    }
}
