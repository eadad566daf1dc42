namespace Plumefrolic;

/// <summary>Hands over what the player has earned, one trophy after the other. Each may stand beside the leader at once.</summary>
public sealed class UI_PridePopup : UIPopupBase
{
    public Lettering m_Word;
    public ClipPlayer openAnimation;
    public Image prideImg;
    public Q4Text prideTitle;
    public Q4Text prideDesc;

    IReadOnlyList<PrideModel> _newPrideList = [];
    int _newPrideIndex;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        EnableBackgroundClose = false;
        m_Word.Content = CTextData.GetText("PRIDE_NEW").ToUpperInvariant();
        (_newPrideList, _newPrideIndex) = (Prides.NewPrideInfoList, 0);
        Show();
    }

    void Show()
    {
        if (_newPrideIndex >= _newPrideList.Count || Prides.GetPrideInfoTable(_newPrideList[_newPrideIndex].id) is not { } info) return;
        prideTitle.TextKey = info.titleKey;
        prideDesc.TextKey = info.descKey;
        UIUtil.ChangeSprite(PathData.IMAGE_CHAR_PATH, info.iconName, prideImg);
        openAnimation.Play("UIPopup_Pride_SLOT_OPEN");
    }

    public void OnClickNextProcess()
    {
        if (_newPrideIndex < _newPrideList.Count && _newPrideList[_newPrideIndex] is { } shown && shown.owner != Golfers.m_leaderCharacter)
            Prides.PutUp(shown, Golfers.m_leaderCharacter);
        GoOn();
    }

    /// <summary>What the player hasn't seen yet is handed over another time.</summary>
    void GoOn()
    {
        if (++_newPrideIndex < _newPrideList.Count)
        {
            Show();
            return;
        }
        Prides.EndNews(_newPrideList);
        OnClose();
    }

    /// <summary>The way back takes the trophy without putting it up.</summary>
    public override bool TouchBackButtonClose()
    {
        GoOn();
        return false;
    }
}

public static class PrideWindows
{
    public static UIPopupBase? ShowPridePopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_PridePopup));
}
