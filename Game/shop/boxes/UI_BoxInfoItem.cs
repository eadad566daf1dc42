using System.Numerics;

namespace Plumefrolic;

/// <summary>A box that is sold for gems, with the grade in ranked matches that unlocks it. Higher grades are shown higher up.</summary>
public sealed class UI_BoxInfoItem : Component
{
    const float fMaxHeightPosition = 150f;

    public Q4Text m_title;
    public Q4Text m_contentsText;
    public Image BoxImgIcon;
    public Image GradeBgImgIcon;
    public UIRect m_iconParent;

    /// <summary>The background of the best box that the player can open.</summary>
    public SceneObject m_curBgOn;
    public SceneObject m_curBgOff;

    public void Init(CCashShopItemData itemData, eMATCH_GRADE boxGrade, bool isOwn)
    {
        (m_curBgOn.Active, m_curBgOff.Active) = (isOwn, !isOwn);
        UIUtil.ShowPicture(itemData.m_itemImgDesc, BoxImgIcon);
        UI_MatchModeEmblem.Show(GradeBgImgIcon, boxGrade);
        m_title.text = CUtil.GetItemName(eITEM_TYPE.LUCKYBOX, itemData.m_rewardTypeID);
        m_contentsText.text = boxGrade == eMATCH_GRADE.TRAINEE ? CTextData.GetText("BOX_FOR_ALL")
            : CTextData.GetTextFormat("BOX_FROM_GRADE", CUtil.GetCharGradeStr(boxGrade));
        m_iconParent.Shift = new Vector2(0f, (float)boxGrade / (float)eMATCH_GRADE.GOLDEN_LION * fMaxHeightPosition);
    }
}
