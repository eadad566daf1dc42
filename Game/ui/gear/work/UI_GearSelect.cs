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

    ServerItemData? chosenGear;

    protected abstract GearChoice GetChoice(Metadata? metadata);

    /// <summary>Called after the window has closed.</summary>
    protected abstract void OnChosen(ServerItemData gear);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        GearChoice choice = GetChoice(metadata);
        Choose(null);
        m_Tiles.IsChosen = item => item == chosenGear;
        m_Tiles.Touched = Choose;
        (m_DescText.TextKey, EmptyMatGear.TextKey, m_TextWarning.TextKey) = (choice.Title, choice.EmptyMessage, choice.MissingHint);
        m_TextWarning.Object.Active = choice.Choices.Count > 0;
        m_Tiles.Show(choice.Choices, resetPosition: true);
    }

    void Choose(ServerItemData? gear)
    {
        chosenGear = gear;
        m_OKButton.Interactable = m_BtnInfo.Interactable = gear is not null;
        m_Tiles.ShowMarks();
    }

    public void OnClickInfo() => UIWindowManager.Instance?.ShowGearInfo(chosenGear!.itemInfo.type, chosenGear.server_idx);

    public void OnClickOK()
    {
        OnClose();
        if (chosenGear is not null) OnChosen(chosenGear);
    }
}
