using System.Globalization;

namespace Plumefrolic;

/// <content>The pictures of rewards and money.</content>
public static partial class CUtil
{
    /// <summary>The largest amount of gold for each picture; larger amounts have one more picture.</summary>
    static readonly int[] GoldPictureAmounts = [2000, 6000, 10000, 14000];

    /// <summary>The numbers of appraisals at which the stone around gear shows its next stage.</summary>
    static readonly int[] StoneStageAppraisals = [1, 3, 7, 10];

    /// <param name="itemindex">The item's id; for gold, the amount.</param>
    /// <param name="format">0 for lists, 1 for the top bar, 2 for large prize pictures.</param>
    public static string GetRewardIconImageName(eITEM_TYPE rewardtype, int itemindex, int format)
    {
        const string PackageIconName = "package";
        return rewardtype switch
        {
            eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH => "TOP_ICON_CASH",
            eITEM_TYPE.GOLD => GetGoldIcon(itemindex, format),
            eITEM_TYPE.CUPIN_KEY => "ICON_BOXKEY",
            eITEM_TYPE.PACKAGE => FindPackageIcon(itemindex) ?? PackageIconName,
            eITEM_TYPE.PERIOD => PackageIconName,
            eITEM_TYPE.GRADEUP => "ICON_PACKAGE_NEW_02",
            eITEM_TYPE.SELECT_PACKAGE => CPackageShop.Instance.GetSelectPackageItemsById(itemindex)?.LastOrDefault()?.m_tooltip_icon
                ?? PackageIconName,
            eITEM_TYPE.CADDIE => GetCaddieIcon((eCADDIE_TYPE)itemindex),
            eITEM_TYPE.BIRDIE_PASS => "season-pass",
            eITEM_TYPE.EMOTICON => Emoticons.GetEmoticon(itemindex)?.Picture ?? "emoticon-laugh", // an empty slot
            eITEM_TYPE.CLUB_COIN => "ICON_CLUB_COIN",
            eITEM_TYPE.MILEAGE => "TOP_ICON_MILEAGE_SHOP",
            eITEM_TYPE.TEAMRANKING_COIN => "ICON_TEAMMATCH_COIN",
            eITEM_TYPE.EVENT_TICKET => Fairs.GetTickeInfo(itemindex)?.icon ?? "ICON_REWARD",
            eITEM_TYPE.FRIENDSHIP_POINT => "TOP_ICON_FRIENDSHIP_POINT",
            eITEM_TYPE.GEAR or eITEM_TYPE.COSTUME or eITEM_TYPE.CADDIE_COSTUME or eITEM_TYPE.LUCKYBOX or eITEM_TYPE.SPEND
                or eITEM_TYPE.GEAR_SCROLL or eITEM_TYPE.SKILL_CARD or eITEM_TYPE.BUFF or eITEM_TYPE.COUPON or eITEM_TYPE.TICKET
                or eITEM_TYPE.GEAR_PIECE or eITEM_TYPE.CADDIE_FOOD or eITEM_TYPE.COSTUME_PIECE =>
                    Items.GetItem(itemindex).path,
            _ => "ICON_REWARD",
        };
    }

    static string GetGoldIcon(int amount, int format) => format switch
    {
        0 => "TOP_ICON_GOLD",
        1 => "UM_TOP_GOLD",
        _ => $"UM_TOUR_GOLD_0{GetStage(GoldPictureAmounts, amount)}",
    };

    /// <summary>1 below the first bound, plus 1 for each bound reached.</summary>
    static int GetStage(int[] lowerBounds, int value) => 1 + lowerBounds.Count(bound => value >= bound);

    static string? FindPackageIcon(int id) =>
        Shop.GetShopItemFromRewardTableId(id)?.m_itemImgDesc
            ?? CPackageShop.Instance.GetItemsById(id)?.LastOrDefault()?.m_iconImg;

    static string GetCaddieIcon(eCADDIE_TYPE type) =>
        CCaddieData.Instance.GetCaddie(type)?.cardimage ?? "CARD_CAD_IMG_" + type.ToString().ToUpperInvariant();

    public static string GetPathDataAsRewardType(string iconName) => ManagedUpdateAssetsManager.Instance.GetFilePath(iconName);

    /// <summary>The stone that hides gear until it is appraised.</summary>
    public static string GetUnIdentifiedImageName(ITEM_TYPE type, int appraisals) =>
        $"ICON_GEARSTONE_{type}_{GetStage(StoneStageAppraisals, appraisals)}";

    public static string GetCharFaceImageName(eCHAR_TYPE character) => $"UM_TAG_CHA_{(int)character + 1:00}";

    public static string GetCharacterFaceImageName(eCHAR_TYPE character) =>
        character.IsGolfer() ? $"ICON_CHAR_FACE_{(int)character + 1:00}" : "";

    /// <summary>Adds thousands separators; negative amounts are written without them.</summary>
    public static string GetMoneyCommaString(long value) =>
        value < 0 ? value.ToString(CultureInfo.InvariantCulture) : value.ToString("#,0", CultureInfo.InvariantCulture);

    public static ITEM_TYPE GetGearTypeToItemType(eGEAR_TYPE type) => type < eGEAR_TYPE.MAX ? (ITEM_TYPE)(type + 1) : ITEM_TYPE.NULL;

    /// <summary>Anything that isn't gear counts as a wood.</summary>
    public static eGEAR_TYPE GetItemTypeToGearType(ITEM_TYPE type) =>
        type is >= ITEM_TYPE.WOOD and <= ITEM_TYPE.GOLF_BALL ? (eGEAR_TYPE)(type - 1) : eGEAR_TYPE.WOOD;
}
