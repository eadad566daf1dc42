namespace Plumefrolic;

/// <summary>The caddies' menu: who they are, whom they accompany, and what they eat, learn and wear.</summary>
public sealed class UI_Caddie : UIMenuBase
{
    public UICharacterCaddie mCaddieList;

    static eCADDIE_TYPE CurrentCaddie => Golfers.CurrentCaddieType;

    /// <summary>The first caddie that the player has; the first of all for a player without one.</summary>
    static eCADDIE_TYPE FirstOwnedCaddie =>
        CCaddieData.Instance.GetCaddieDic().Keys.Where(static caddie => Golfers.GetCaddieInfo(caddie) is not null)
            .FirstOrDefault(eCADDIE_TYPE.P01);

    public override Metadata Bookmark => new() { { "CADDIE", CurrentCaddie }, { "STATE", mCaddieList.State } };

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        eCADDIE_TYPE bookmarkedCaddie = metadata.Get("CADDIE", eCADDIE_TYPE.MAX);
        if (CurrentCaddie >= eCADDIE_TYPE.MAX)
            Golfers.SelectCaddie(bookmarkedCaddie < eCADDIE_TYPE.MAX ? bookmarkedCaddie : FirstOwnedCaddie);
        mCaddieList.SelectCaddie(CurrentCaddie);
        if (CurrentCaddie == bookmarkedCaddie) mCaddieList.SetState(metadata.Get("STATE", UICharacterCaddie.STATE.INFO));
        if (Golfers.GetCaddieCount() == 1) Quests.CheckTutorialStartType(eStartTutorialType.GET_CADDIE);
    }

    public override void OnExit()
    {
        LobbyStage.Current?.EndTryOn();
        Windows.ResetSelectedCaddie();
        base.OnExit();
    }

    /// <summary>The back key first closes the current panel, and then the menu.</summary>
    public override bool OnTouchBackButton()
    {
        if (mCaddieList.State == UICharacterCaddie.STATE.INFO) return true;
        OnClickCaddieLevelUpClose();
        return false;
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        mCaddieList.Refresh();
    }

    public void OnClickCaddieLevelUp() => mCaddieList.SetState(UICharacterCaddie.STATE.LEVELUP);

    public void OnClickCaddieEvolution() => mCaddieList.SetState(UICharacterCaddie.STATE.RANK);

    public void OnClickCaddieCostumes() => mCaddieList.SetState(UICharacterCaddie.STATE.COSTUME);

    public void OnClickCaddieLevelUpClose() => mCaddieList.SetState(UICharacterCaddie.STATE.INFO);

    public void OnClickToCharacterSelect() => UIWindowManager.Instance?.ShowCaddieMatchingPopup(CurrentCaddie);

    public void OnClickCaddieStat() => UIWindowManager.Instance?.ShowCaddieStatPopup(CurrentCaddie);

    public void OnClickCaddieSkill() => UIWindowManager.Instance?.ShowCaddieSkillPopup(CurrentCaddie);

    public void OnClickShowCaddieStory() => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.CADDIE_INFO);

    /// <summary>Only asks the player to buy if they can pay.</summary>
    public void OnClickCaddieBuy1()
    {
        if (CCaddieData.Instance.GetCaddie(CurrentCaddie) is { } caddie && Windows.CheckFunds(caddie.InvitationPrice))
            Windows.ShowCaddieBuyPopup(CurrentCaddie);
    }

    /// <summary>Opens the place where the player can get the caddie.</summary>
    public void OnClickCaddieGetShortcut()
    {
        if (CCaddieData.Instance.GetCaddie(CurrentCaddie) is not { } caddie || UIWindowManager.Instance is not { } windows) return;
        if (caddie.menuMode != eMENU_MODE.DEFAULT) windows.ChangeMenu(caddie.menuMode);
        windows.ShowGlobalMenuPopup(caddie.popupMode);
    }
}
