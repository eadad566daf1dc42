namespace Plumefrolic;

/// <summary>Presents new trophies one after the other. Each can be given to the leader at once.</summary>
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
        if (_newPrideIndex < _newPrideList.Count && _newPrideList[_newPrideIndex] is { } shownPride
            && shownPride.owner != Golfers.m_leaderCharacter)
            Prides.AssignTrophy(shownPride, Golfers.m_leaderCharacter);
        ShowNext();
    }

    /// <summary>Trophies that the player doesn't see now are presented another time.</summary>
    void ShowNext()
    {
        if (++_newPrideIndex < _newPrideList.Count)
        {
            Show();
            return;
        }
        Prides.MarkPresented(_newPrideList);
        OnClose();
    }

    /// <summary>The back key accepts the trophy without giving it to the leader.</summary>
    public override bool TouchBackButtonClose()
    {
        ShowNext();
        return false;
    }
}

public static class PrideWindows
{
    public static UIPopupBase? ShowPridePopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_PridePopup));
}
