namespace Plumefrolic;

/// <summary>Lets the player pick a piece for something that is about to be done.</summary>
public sealed class UI_GearSelect : UIPopupBase
{
    public Q4Text m_DescText;
    public UI_GearTiles m_Tiles;
    public Q4Text EmptyMatGear;

    /// <summary>Whoever has a piece and doesn't see it here learns why.</summary>
    public Q4Text m_TextWarning;
    public Q4Button m_OKButton;

    GearChoice? choice;
    ServerItemData? chosen;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        choice = metadata?.Get<GearChoice>(nameof(GearChoice));
        chosen = null;
        m_OKButton.Interactable = false;
        m_Tiles.IsChosen = thing => thing == chosen;
        m_Tiles.Touched = thing =>
        {
            chosen = thing;
            m_OKButton.Interactable = true;
            m_Tiles.ShowMarks();
        };
        if (choice is null) return;
        (m_DescText.TextKey, EmptyMatGear.TextKey, m_TextWarning.TextKey) = (choice.Title, choice.None, choice.Missing);
        m_TextWarning.Object.Active = choice.Things.Count > 0;
        m_Tiles.Show(choice.Things, fromTop: true);
    }

    public void OnClickOK()
    {
        OnClose();
        if (chosen is not null) choice?.Chosen(chosen);
    }
}
