using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Shows a new or upgraded piece of clothing, or the next level of the costume book. The first touch speeds the animation up, the next one
/// ends it.
/// </summary>
public sealed class UI_CostumeCombineResult : UIPopupBase
{
    const float BOOK_UPGRADE_SE_DELAY = 2.1f;

    public ClipPlayer m_aniPlay;
    public Q4Text m_Title;
    public UIRankFrame itemBGImage;
    public Image itemImage;
    public Image characterMiniImage;
    public Q4Text m_TextItemName;
    public SceneObject[] m_BaseGradeParent;
    public SceneObject m_Book;

    /// <summary>The badge of the level before, smaller.</summary>
    public Lettering m_BookLevelBefore;
    public Lettering m_BookLevel;
    public Q4Text m_TextBookAbility;

    /// <summary>The effect for a piece that has reached the rank Epic.</summary>
    public SceneObject m_EpicBurst;

    /// <summary>The effect for a piece that has reached any other rank.</summary>
    public SceneObject m_Burst;

    /// <summary>Shown if the player already had such a piece.</summary>
    public UI_StatAnimation m_Spare;

    bool isSkipped;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        COSTUME_RESULT_POPUP_TYPE type = metadata.Get(nameof(COSTUME_RESULT_POPUP_TYPE), COSTUME_RESULT_POPUP_TYPE.COMBINE_RESULT);
        m_aniPlay.Play("COSTUME_RESULT_OPEN");
        m_Title.TextKey = $"COSTUME_{type}";
        m_EpicBurst.Active = m_Burst.Active = false;
        m_Book.Active = type == COSTUME_RESULT_POPUP_TYPE.BOOK_UPGRADE_RESULT;
        itemBGImage.Object.Active = characterMiniImage.Object.Active = !m_Book.Active;
        m_Spare.Object.Active = type == COSTUME_RESULT_POPUP_TYPE.COMBINE_RESULT
            && Inventory.CountCostume(metadata.Get("table_idx", 0)) > 1;
        if (m_Spare.Object.Active)
        {
            m_Title.TextKey = "COSTUME_ONE_MORE";
            m_Spare.SetData(Items.GetItem(metadata.Get("table_idx", 0)).path, Inventory.SpareCostumeCount, newCount: 1,
                SIZE_DEFINE.MAX_COSTUME_COMBINE);
        }
        if (metadata?.Get<CostumeBookAbilityTable>(nameof(CostumeBookAbilityTable)) is { } level) ShowBook(level);
        else ShowCostume(Items.GetItem(metadata.Get("table_idx", 0)), metadata.Get("server_id", 0L));
    }

    void ShowCostume(ItemData item, long uniqueId)
    {
        int rank = Inventory.GetCostumeFromServerInfoByUniqueId(uniqueId)?.costumeRank ?? (int)item.rank;
        itemBGImage.Show(rank);
        if (uniqueId > 0) (rank == (int)eITEM_RANK.EPIC ? m_EpicBurst : m_Burst).Active = true;
        UIUtil.ChangeSprite("Icons/", item.path, itemImage);
        UIUtil.ShowGolferIcon(item.characterlimit, characterMiniImage);
        m_TextItemName.TextKey = item.name;
        UIUtil.ShowFirst(m_BaseGradeParent, rank);
        SoundManager.Instance?.PlayGameSE("SE_UI_reinforce_04", 1f);
    }

    void ShowBook(CostumeBookAbilityTable level)
    {
        m_BookLevelBefore.Content = $"{level.grade - 1}";
        m_BookLevel.Content = $"{level.grade}";
        m_TextItemName.TextKey = $"NPC_NAME_{level.character}";
        m_TextBookAbility.text = level.GetGainStr();
        foreach (SceneObject star in m_BaseGradeParent) star.Active = false;
        StartRoutine(PlaySoundBookLevelUpResult());
    }

    static IEnumerator PlaySoundBookLevelUpResult()
    {
        SoundManager.Instance?.PlayGameSE("SE_UI_costume_levelup01", 1f);
        yield return Wait.Seconds(BOOK_UPGRADE_SE_DELAY);
        SoundManager.Instance?.PlayGameSE("SE_UI_costume_levelup02", 1f);
    }

    public override void OnClose()
    {
        if (m_aniPlay.Playing)
        {
            if (!isSkipped && m_aniPlay["COSTUME_RESULT_OPEN"] is { } clip && clip.NormalizedTime < 0.5f) clip.NormalizedTime = 0.5f;
            isSkipped = true;
            return;
        }
        base.OnClose();
    }
}
