using static Plumefrolic.GACHA_REWARD_TYPE;

namespace Plumefrolic;

/// <summary>A prize that lies face down until it is turned over. Legendary ones shine through, and must be clicked individually.</summary>
public sealed class UI_GachaItemAniHelper : Component
{
    /// <summary>The card's animation while it lies face down.</summary>
    const string FaceDown = "GRADE_CARD_NORMAL";

    public UI_RewardItem m_Face;
    public SceneObject m_Golden;
    public UI_PrizeStars starRank;

    /// <summary>The effect behind an epic item.</summary>
    public SceneObject m_HeroEffect_CardOpen;

    GACHA_REWARD_TYPE rewardIconType = NONE;

    public bool IsOpen { get; private set; }

    public bool IsLegend => rewardIconType is COSTUME_LEGEND or GEAR_LEGEND;

    public Action<UI_GachaItemAniHelper>? Touched { get; set; }

    bool IsEpic => m_Face.ServerInfo!.itemRank == (byte)eITEM_RANK.EPIC && rewardIconType is GEAR or NORMAL or COSTUME_FIRST;

    public void SetUI(ITEM_INFO item)
    {
        (IsOpen, rewardIconType) = (false, GetRewardKind((eITEM_TYPE)item.itemType, item.itemRank > (byte)eITEM_RANK.EPIC));
        m_Face.SetReward(item);
        starRank.Show(item);
        (m_Golden.Active, m_HeroEffect_CardOpen.Active) = (IsLegend, false);
        Object.Get<ClipPlayer>()!.Play(FaceDown);
    }

    static GACHA_REWARD_TYPE GetRewardKind(eITEM_TYPE type, bool isLegend) => type switch
    {
        eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH or eITEM_TYPE.GOLD => MONEY,
        eITEM_TYPE.COSTUME or eITEM_TYPE.CADDIE_COSTUME => isLegend ? COSTUME_LEGEND : COSTUME_FIRST,
        eITEM_TYPE.SPEND => NORMAL,
        eITEM_TYPE.GEAR_SCROLL => GEAR_SCROLL,
        eITEM_TYPE.CADDIE => CADDIE_FIRST,
        eITEM_TYPE.BUFF => BUFF,
        eITEM_TYPE.EMOTICON => EMOTICON,
        _ => isLegend ? GEAR_LEGEND : GEAR,
    };

    string OpeningClip => rewardIconType switch
    {
        MONEY => "GRADE_CARD_CLICK_MONEY",
        COSTUME_FIRST => "GRADE_CARD_CLICK_COSTUME_FIRST",
        CADDIE_FIRST => "GRADE_CARD_CADDIE",
        BUFF => "GRADE_CARD_BUFF",
        EMOTICON => "GRADE_CARD_ONE",
        _ => IsLegend || IsEpic ? "GRADE_CARD_CLICK_GEAR_LEGEND_1" : "GRADE_CARD_CLICK_GEAR_ITEM",
    };

    public void Open()
    {
        if (IsOpen) return;
        IsOpen = true;
        m_HeroEffect_CardOpen.Active = IsEpic;
        Object.Get<ClipPlayer>()!.Play(OpeningClip);
    }

    public void OnClickCard() => Touched?.Invoke(this);
}
