using static Plumefrolic.eMENU_MODE;
using static Plumefrolic.OPEN_CONDITION_CATEGORY;

namespace Plumefrolic;

/// <summary>Offers that open when the player has achieved something. They are announced one at a time, at a quiet moment.</summary>
public sealed partial class ConditionPackageManager : Singleton<ConditionPackageManager>
{
    List<ConditionPackageInfoData> dicConditionPackageInfo = [];
    readonly SortedList<int, ConditionPackageData> dicConditionPackageDatas = [];

    /// <summary>The menu in which the last one was announced.</summary>
    eMENU_MODE requestMenu;

    /// <summary>The offer that the server is asked to open, until the player sees it; 0 for none. Only one opens at a time.</summary>
    int openingOfferId;

    /// <summary>The offers that were reported to the server as earned, but not answered yet.</summary>
    readonly HashSet<int> reportedIds = [];

    readonly HashSet<int> refusedIds = [];

    /// <summary>Whether an offer is about to appear. Other notifications wait for it.</summary>
    public bool IsOpening => openingOfferId != 0;

    /// <summary>Clears the data for another player.</summary>
    public void ResetMemoryData()
    {
        SetServerInfo([]);
        refusedIds.Clear();
        ForgetOpening();
    }

    /// <summary>Called when the connection is lost, because the answer won't arrive any more.</summary>
    public void ForgetOpening() => openingOfferId = 0;

    public void Parse() => dicConditionPackageInfo = BinaryParser.StartLoadData<ConditionPackageInfoData>("CONDITION_PACKAGE_TABLE_data");

    /// <summary>The offers that can be bought now. The one that closes first comes first.</summary>
    public List<ConditionPackageData> CheckShowConditionPackageList() =>
        [.. dicConditionPackageDatas.Values.Where(static offer => offer.IsOpened).OrderBy(static offer => offer.SaleTime.End)];

    /// <summary>The earned offer with these goods; null if there is none.</summary>
    public ConditionPackageData? FindByGoods(int shopId) =>
        dicConditionPackageDatas.Values.FirstOrDefault(offer => offer.InfoData.productID == shopId);

    /// <summary>When goods that must be earned can be bought.</summary>
    public (DateTime Start, DateTime End) GetSaleTime(int shopId) => FindByGoods(shopId)?.SaleTime ?? ConditionPackageData.NeverOnSale;

    /// <summary>Checks whether an achievement has earned offers, and reports them to the server.</summary>
    public void CheckCondition(OPEN_CONDITION_CATEGORY conditionCategory, Metadata achievement)
    {
        foreach (ConditionPackageInfoData offer in dicConditionPackageInfo)
            if (!dicConditionPackageDatas.ContainsKey(offer.index) && offer.CheckCondition(conditionCategory, achievement)
                && reportedIds.Add(offer.index))
                Network.GAME_REQ_CONDITION_PACKAGE_ACCOMPLISHED(offer);
    }

    public void SetServerInfo(IReadOnlyList<CONDITION_PACKAGE_INFO> offers)
    {
        dicConditionPackageDatas.Clear();
        reportedIds.Clear();
        foreach (CONDITION_PACKAGE_INFO offer in offers) SetServerData(offer);
    }

    /// <summary>Updates an offer. One that isn't earned yet may be reported again.</summary>
    /// <returns>The offer, if the player has earned it.</returns>
    public ConditionPackageData? SetServerData(CONDITION_PACKAGE_INFO offer)
    {
        reportedIds.Remove(offer.packageId);
        if (dicConditionPackageInfo.Find(row => row.index == offer.packageId) is not { } info
            || offer.conditionValue < info.openConditionValue) return null;
        Changes.Mark(); // open offers are also on a shelf
        DateTime openDate = TimeManager.SetTime(offer.startDate);
        return dicConditionPackageDatas[offer.packageId] =
            new ConditionPackageData(info, openDate == TimeManager.INIT_SERVER_TIME_VALUE ? null : openDate);
    }

    /// <summary>
    /// Whether an offer can open in a menu. Offers for items that any prize may bring can open everywhere, the others only in related
    /// menus.
    /// </summary>
    static bool CheckMenu(eMENU_MODE menu, OPEN_CONDITION_CATEGORY kind) => kind is CADDIE_GET or COSTUME_GET or GEAR_GET || menu switch
    {
        LOBBY or TOUR_MODE or PRACTICE or START_QUEST or SINGLE_MODE or TRAINING_MODE or MINIGAME_MODE or FRIENDLYMATCH => true,
        MATCH_MODE or MATCH_SWITCH_MODE => kind is MULTI_PLAY_COUNT or MATCH_GRADE,
        SINGLE_LEAGUE_DIFFICULT_SELECT => kind is LEVEL or SINGLE_MODE_DIVION,
        >= SINGLE_LEAGUE_MAIN_REGULAR and <= SINGLE_LEAGUE_MAIN_NEARPIN => kind is LEVEL or SINGLE_PLAY_COUNT,
        TEAMMATCH_MAIN => kind is LEVEL or MULTI_PLAY_COUNT or TEAMMATCH_GRADE,
        GACHA or COSTUME_SHOP or FITTINGROOM_CHARACTER or COSTUME_BOOK => kind is COSTUME_COMBINE_COUNT,
        GEAR => kind is GEAR_ENCHANT_MAX or GEAR_ENCHANT_COUNT or GEAR_SET_COMPLETE,
        _ => false,
    };

    /// <summary>
    /// Opens the next earned offer that suits the menu, if the player is free to look at it. Called in each frame between rounds.
    /// </summary>
    public void CheckShowConditionPackage()
    {
        if (openingOfferId != 0 || UIWindowManager.Instance is not { CurrentMenu: var menu } || FindNext(menu) is not { } next) return;
        if (!DeferredNotifications.IsIdle || UIManager.Instance!.IsUITouchBlock || !Network.IsConnectToGameServer()) return;
        (openingOfferId, requestMenu) = (next.InfoData.index, menu);
        Network.GAME_REQ_CONDITION_PACKAGE_OPEN(openingOfferId);
    }

    ConditionPackageData? FindNext(eMENU_MODE menu)
    {
        for (int i = 0; i < dicConditionPackageDatas.Count; i++)
            if (dicConditionPackageDatas.GetValueAtIndex(i) is { FirstOpenDate: null, InfoData: var offer } package
                && !refusedIds.Contains(offer.index) && CheckMenu(menu, offer.openConditionCategory)) return package;
        return null;
    }

    /// <summary>
    /// Requests the earned offers again after a refusal. The refused offer isn't requested any more, because it would be refused again and
    /// again.
    /// </summary>
    public void HandleRefusal()
    {
        refusedIds.Add(openingOfferId);
        ForgetOpening();
        Network.RequestAgain(eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_INFO);
    }

    /// <summary>
    /// Announces an offer that the server has opened. A player who has left the menu in the meantime finds it at the lobby's edge.
    /// </summary>
    public void Open(CONDITION_PACKAGE_INFO offer)
    {
        ConditionPackageData? openedPackage = SetServerData(offer);
        eMENU_MODE openingMenu = requestMenu;
        DeferredNotifications.ShowWhenIdle(windows =>
        {
            if (openingOfferId == offer.packageId) ForgetOpening();
            // the offer may also have belonged to another player
            if (windows.CurrentMenu == openingMenu && openedPackage?.Goods is { } goods && Shop.CheckDate(goods))
                windows.ShowPopupConditionPackage(openedPackage);
        });
    }
}
