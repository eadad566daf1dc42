using System.Collections;

namespace Plumefrolic;

/// <summary>
/// The box for a hole-in-one, and the flags collected for holed balls. A full row of flags also gives a box, which needs a key. A touch
/// skips the animations.
/// </summary>
public sealed class UIRoundResultCupInFlag : UIPopupBase
{
    const string BoxPicture = "box-cup";
    const float FlagInterval = 0.25f;
    const float ReadingDuration = 0.8f;
    const float OpenDelay = 1.2f;

    /// <summary>A pause in seconds before the box of a hole-in-one opens.</summary>
    const float AceDelay = 0.8f;

    /// <summary>The seconds for each item, for which the box opens again.</summary>
    const float OPEN_ANIMATION_TIME = 0.5f;

    public Lettering m_Title;
    public Q4Text m_cupInFlagInfo;
    public SceneObject m_holesLayout;
    public UICupInFlag[] m_cupInHoles;
    public UI_GachaBox3DOpen m_3dboxObjInstace;
    public UICupInKeys m_keyRoot;
    public SceneObject m_rewardCardRoot;

    /// <summary>Opens the box with a key.</summary>
    public Q4Button m_Open;

    int m_flagCount;
    bool isAnimating, isSkipping;
    Action nextAction;

    /// <summary>The number of flags in a full row.</summary>
    int FlagsPerRow => Math.Clamp(
        Matches.GetMatchGradeRule(Matches.mPreviousMatchInfo?.grade ?? eMATCH_GRADE.TRAINEE).cupInFlag, 1, m_cupInHoles.Length);

    protected override void OnCreated()
    {
        base.OnCreated();
        EnableBackgroundClose = EnableBackButtonTouchClose = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_flagCount = metadata.Get("flagCount", 0);
        IReadOnlyList<ITEM_INFO> items = metadata?.Get<IReadOnlyList<ITEM_INFO>>("itemList") ?? [];
        if (items.Count > 0) StartStep(OpenBox("HOLE IN ONE!", items));
        else StartStep(RaiseFlags());
    }

    public void OnClickOpen() => Network.GAME_REQ_SHOP_BUY(Shop.KeyBox, 1).AwaitWithButtonDisabled(m_Open, ShowKeys);

    /// <returns>Whether the rewards come from the box that is shown here.</returns>
    public static bool TryShowRewards(CCashShopItemData offer, List<List<ITEM_INFO>> rewards)
    {
        if (offer != Shop.KeyBox || Windows.GetPopup<UIRoundResultCupInFlag>() is not { } popup) return false;
        popup.SendReward([.. rewards.SelectMany(static box => box)]);
        return true;
    }

    /// <summary>Shows the rewards of a box that was opened with a key.</summary>
    void SendReward(IReadOnlyList<ITEM_INFO> list)
    {
        m_flagCount = 0; // the box uses up all flags
        StartStep(OpenBox("SURPRISE!", list));
    }

    void StartStep(IEnumerator step)
    {
        StopAllRoutines();
        (isAnimating, isSkipping) = (true, false);
        m_holesLayout.Active = m_keyRoot.Object.Active = m_rewardCardRoot.Active = m_Open.Object.Active = false;
        StartRoutine(step);
    }

    IEnumerator RaiseFlags()
    {
        int flagsPerRow = FlagsPerRow;
        nextAction = OnClose;
        m_3dboxObjInstace.End();
        m_Title.Content = "FLAGS";
        m_cupInFlagInfo.text = m_flagCount < flagsPerRow
            ? CTextData.GetTextFormat("CUPIN_REWARD_UI_DESC_10", flagsPerRow - m_flagCount) : CTextData.GetText("CUPIN_REWARD_UI_DESC_11");
        m_holesLayout.Active = true;
        for (int i = 0; i < m_cupInHoles.Length; i++) m_cupInHoles[i].Show(exists: i < flagsPerRow);
        for (int i = 0; i < Math.Min(m_flagCount, flagsPerRow); i++)
        {
            yield return Pause(FlagInterval);
            m_cupInHoles[i].Raise();
        }
        if (m_flagCount >= flagsPerRow)
        {
            yield return Pause(ReadingDuration);
            m_holesLayout.Active = false;
            m_3dboxObjInstace.Init(BoxPicture, isPrecious: false, BOX3DTYPE.KEY);
            m_keyRoot.Show();
            ShowKeys();
        }
        isAnimating = false;
    }

    /// <summary>The number of keys may change while the box is waiting.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (m_keyRoot.Object.Active) ShowKeys();
    }

    void ShowKeys()
    {
        int keys = CupInBoxKeyManager.Instance.CupInKeyCount;
        m_3dboxObjInstace.AppearKey(keys);
        m_Open.Object.Active = m_Open.Interactable = keys > 0;
    }

    IEnumerator OpenBox(string title, IReadOnlyList<ITEM_INFO> items)
    {
        nextAction = m_flagCount > 0 ? () => StartStep(RaiseFlags()) : OnClose;
        m_Title.Content = title;
        m_cupInFlagInfo.text = "";
        if (m_3dboxObjInstace.BoxState != UI_GachaBox3DOpen.BOX_STATE.LOOP)
        {
            yield return Pause(AceDelay);
            m_3dboxObjInstace.Init(BoxPicture, isPrecious: false, BOX3DTYPE.HOLEINONE);
            yield return Pause(OpenDelay);
        }
        yield return Pause(m_3dboxObjInstace.BoxPick());
        m_rewardCardRoot.Active = true;
        UI_RewardItem.ShowAll(m_rewardCardRoot.Transform, items);
        List<UI_RewardItem> cards = m_rewardCardRoot.GetAllInChildren<UI_RewardItem>();
        foreach (UI_RewardItem card in cards) card.Transform.LocalScale = default;
        for (int i = 0; i < cards.Count; i++)
        {
            float delay = isSkipping && i > 0 ? 0f : m_3dboxObjInstace.Open(items[i].itemRank >= (byte)eITEM_RANK.LEGENDARY);
            yield return Pause(delay);
            cards[i].Object.Get<ClipPlayer>()!.Play("BADGE_OPEN");
            if (i < cards.Count - 1) yield return Pause(OPEN_ANIMATION_TIME - delay);
        }
        isAnimating = false;
    }

    Wait? Pause(float seconds) => isSkipping ? null : Wait.Seconds(seconds);

    public void OnClickNext()
    {
        if (isAnimating) isSkipping = true;
        else nextAction();
    }
}

public static class CupInFlagWindows
{
    /// <param name="items">The rewards in the box of a hole-in-one; empty to show only the flags.</param>
    public static UIPopupBase? ShowCupInFlag(this UIWindowManager windows, int flagCount, IReadOnlyList<ITEM_INFO> items) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_RoundResult_CupInFlag",
            new Metadata { { "flagCount", flagCount }, { "itemList", items } }, UIWindowBase.EnumUIWindowType.inGamePopup);
}
