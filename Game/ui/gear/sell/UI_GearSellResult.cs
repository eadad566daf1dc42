namespace Plumefrolic;

/// <summary>Shows the yield of gear or cards: parts, random bonuses, and the returned cards.</summary>
public sealed class UI_GearSellResult : UIPopupBase
{
    const float CloseDelay = 1f, SecondSoundDelay = 0.5f, ThirdSoundDelay = 1.6f;

    public UIRect m_GearPieceParent;
    public SceneObject m_Bonus;
    public UIRect m_BonusGearPieceParent;
    public SceneObject m_ReturnSkillCard;
    public Q4Text m_TextReturnSkillCard;

    float m_fUpdateTime;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_fUpdateTime = 0f;
        UI_RewardItem.ShowAll(m_GearPieceParent, [.. GetRewards("GEARPIECE_LIST"), .. GetRewards("TICKET_LIST")]);
        List<ITEM_INFO> bonus = GetRewards("BONUS_LIST");
        m_Bonus.Active = bonus.Count > 0;
        UI_RewardItem.ShowAll(m_BonusGearPieceParent, bonus);
        m_TextReturnSkillCard.text = GearText.GetReturnedCardsText(metadata?.Get<IReadOnlyList<ulong>>("SKILLCARD_LIST") ?? []);
        m_ReturnSkillCard.Active = m_TextReturnSkillCard.text != "";
        SoundManager.Instance?.PlayGameSE("SE_UI_Gear_Destroy_Result01", 1f);

        List<ITEM_INFO> GetRewards(string list) => UI_RewardPopup.GetTotalReawrdList(metadata?.Get<IReadOnlyList<ITEM_INFO>>(list) ?? []);
    }

    protected override void OnFrame()
    {
        float previousTime = m_fUpdateTime;
        m_fUpdateTime += Clock.RealDelta;
        if (HasReached(SecondSoundDelay)) SoundManager.Instance?.PlayGameSE("SE_UI_Gear_Destroy_Result02", 1f);
        if (HasReached(ThirdSoundDelay) && m_Bonus.Active) SoundManager.Instance?.PlayGameSE("SE_UI_Gear_Destroy_Result03", 1f);

        bool HasReached(float moment) => previousTime < moment && m_fUpdateTime >= moment;
    }

    public override void OnClose()
    {
        if (m_fUpdateTime >= CloseDelay) base.OnClose();
    }
}
