using static Plumefrolic.eMENU_MODE;
using static Plumefrolic.OPEN_CONDITION_CATEGORY;

namespace Plumefrolic;

/// <summary>Offers that open when the player has achieved something. They are told of one at a time, at a quiet moment.</summary>
public sealed partial class ConditionPackageManager : Singleton<ConditionPackageManager>
{
    List<ConditionPackageInfoData> dicConditionPackageInfo = [];
    readonly SortedDictionary<int, ConditionPackageData> dicConditionPackageDatas = [];

    /// <summary>Where the player was told of the last one.</summary>
    eMENU_MODE place;

    /// <summary>Those of which the server has been told that they are earned, or shall open, and hasn't answered yet.</summary>
    readonly HashSet<int> reported = [];

    public void Parse() => dicConditionPackageInfo = BinaryParser.StartLoadData<ConditionPackageInfoData>("CONDITION_PACKAGE_TABLE_data");

    /// <summary>Those that can be bought now; the one that closes first comes first.</summary>
    public List<ConditionPackageData> CheckShowConditionPackageList() =>
        [.. dicConditionPackageDatas.Values.Where(static offer => offer.IsOpened).OrderBy(static offer => offer.SaleTime.End)];

    /// <summary>When something can be bought that has to be earned.</summary>
    public (DateTime Start, DateTime End) GetSaleTime(int shopId) =>
        dicConditionPackageDatas.Values.FirstOrDefault(offer => offer.InfoData.productID == shopId)?.SaleTime ?? ConditionPackageData.Never;

    /// <summary>Looks whether what has just happened earns an offer, and reports it to the server.</summary>
    public void CheckCondition(OPEN_CONDITION_CATEGORY conditionCategory, Metadata achievement)
    {
        foreach (ConditionPackageInfoData offer in dicConditionPackageInfo)
            if (!dicConditionPackageDatas.ContainsKey(offer.index) && offer.CheckCondition(conditionCategory, achievement) && reported.Add(offer.index))
                Network.GAME_REQ_CONDITION_PACKAGE_ACCOMPLISHED(offer);
    }

    public void SetServerInfo(IReadOnlyList<CONDITION_PACKAGE_INFO> offers)
    {
        dicConditionPackageDatas.Clear();
        reported.Clear();
        foreach (CONDITION_PACKAGE_INFO offer in offers) SetServerData(offer);
    }

    /// <summary>An offer that isn't earned yet may be reported again.</summary>
    /// <returns>The offer, if the player has earned it.</returns>
    public ConditionPackageData? SetServerData(CONDITION_PACKAGE_INFO offer)
    {
        reported.Remove(offer.packageId);
        if (dicConditionPackageInfo.Find(row => row.index == offer.packageId) is not { } info || offer.conditionValue < info.openConditionValue) return null;
        Changes.Mark(); // open offers stand on a shelf, too
        DateTime opened = TimeManager.SetTime(offer.startDate);
        return dicConditionPackageDatas[offer.packageId] = new ConditionPackageData(info, opened == TimeManager.INIT_SERVER_TIME_VALUE ? null : opened);
    }

    /// <summary>What offers may be about that open in a menu: everything where the list is empty, and nothing where there is none.</summary>
    static OPEN_CONDITION_CATEGORY[]? CheckMenu(eMENU_MODE menu) => menu switch
    {
        LOBBY or TOUR_MODE or PRACTICE or START_QUEST or SINGLE_MODE or TRAINING_MODE or MINIGAME_MODE or FRIENDLYMATCH => [],
        CADDIE or eMENU_MODE.CADDIE_INFO => [CADDIE_GET],
        MATCH_MODE or MATCH_SWITCH_MODE => [MULTI_PLAY_COUNT, MATCH_GRADE],
        SINGLE_LEAGUE_DIFFICULT_SELECT => [LEVEL, SINGLE_MODE_DIVION],
        >= SINGLE_LEAGUE_MAIN_REGULAR and <= SINGLE_LEAGUE_MAIN_NEARPIN => [LEVEL, SINGLE_PLAY_COUNT],
        TEAMMATCH_MAIN => [LEVEL, MULTI_PLAY_COUNT, TEAMMATCH_GRADE],
        _ => null,
    };

    /// <summary>What any prize may bring, and besides it the tailor, the needle and the workbench. Such offers open where something has just come.</summary>
    static OPEN_CONDITION_CATEGORY[] GainsOf(eMENU_MODE menu) => menu switch
    {
        GACHA or COSTUME_SHOP or FITTINGROOM_CHARACTER or COSTUME_BOOK => [CADDIE_GET, COSTUME_GET, GEAR_GET, COSTUME_COMBINE_COUNT],
        GEAR => [CADDIE_GET, COSTUME_GET, GEAR_GET, GEAR_ENCHANT_MAX, GEAR_ENCHANT_COUNT, GEAR_SET_COMPLETE],
        _ => [CADDIE_GET, COSTUME_GET, GEAR_GET],
    };

    /// <summary>Opens the next offer that the player has earned and that suits the menu, unless something else is going on.</summary>
    /// <param name="hasGained">A window has just closed that has shown new things.</param>
    public void CheckShowConditionPackage(eMENU_MODE menu, bool hasGained = false)
    {
        OPEN_CONDITION_CATEGORY[]? categories = CheckMenu(menu);
        if (hasGained && categories is not []) categories = [.. categories ?? [], .. GainsOf(menu)];
        if (categories is null) return;
        if (Quests.IsPlayingTutorial || UIWindowManager.Instance?.ExistPopup == true) return;
        if (dicConditionPackageDatas.Values.FirstOrDefault(offer => offer.FirstOpenDate is null
            && (categories.Length == 0 || categories.Contains(offer.InfoData.openConditionCategory))) is not { } next || !reported.Add(next.InfoData.index)) return;
        place = menu;
        Network.GAME_REQ_CONDITION_PACKAGE_OPEN(next.InfoData.index);
    }

    /// <summary>The server has opened an offer. Whoever has gone on meanwhile finds it at the lobby's edge.</summary>
    public void Open(CONDITION_PACKAGE_INFO offer)
    {
        if (SetServerData(offer)?.Goods is not { } goods) return;
        eMENU_MODE told = place;
        LateNews.WhenFree(windows =>
        {
            if (windows.CurrentMenu == told && CCashShop.Instance.CheckDate(goods)) windows.ShowPackageBuy(goods); // or it was somebody else's
        });
    }
}
