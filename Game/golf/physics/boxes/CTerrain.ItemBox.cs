using System.Numerics;

namespace Plumefrolic;

/// <content>The item box near the skill box or the cup, and the box of the course skill.</content>
public sealed partial class CTerrain
{
    readonly Dictionary<CPlayer, Vector3> m_sFieldItemPos = [];
    eFIELD_ITEM_POS m_eFieldItemSetting;
    eFIELD_ITEM_POS m_eFieldItemHoleSave = eFIELD_ITEM_POS.MAX;
    Vector3 m_sFieldItemHoleSavePos;

    /// <summary>The last hole with item boxes in rounds against the computer.</summary>
    public int m_nFieldItemMaxCount;

    int m_nCourseSkillSetting;

    /// <param name="saved">The position of the box in a saved round; <see cref="eFIELD_ITEM_POS.MAX"/> for a new hole.</param>
    public void SetFieldItemSetting(eFIELD_ITEM_POS setting, eFIELD_ITEM_POS saved = eFIELD_ITEM_POS.MAX,
        Vector3 savedPosition = default) =>
        (m_eFieldItemSetting, m_eFieldItemHoleSave, m_sFieldItemHoleSavePos) = (setting, saved, savedPosition);

    /// <summary>
    /// Places the golfer's item box, if there is one. Call it after placing the skill box, because the item box may stand beside it.
    /// </summary>
    public void SetFieldItem(CPlayer golfer, bool isHoleStart)
    {
        if (FieldEventConferrerManager.Instance is not { } boxes || Room.GetPlayerByVexaID(golfer.mVexaID) is not { } participant) return;
        boxes.SetActive(FieldEventConferrer.TYPE.ITEM, false);
        if (isHoleStart) m_sFieldItemPos.Clear();
        if (!golfer.m_bMyPlayer) return; // the box is only shown during the player's own turns
        bool isSaved = m_eFieldItemHoleSave != eFIELD_ITEM_POS.MAX;
        bool hasNoBox = participant.IsAcquiredFieldItemInCurrentHole() || m_eFieldItemSetting == eFIELD_ITEM_POS.NONE;
        eFIELD_ITEM_POS spot = hasNoBox ? eFIELD_ITEM_POS.NONE
            : isSaved ? m_eFieldItemHoleSave : ChooseItemSpot(golfer);
        Vector3 point = m_sFieldItemHoleSavePos;
        if (spot != eFIELD_ITEM_POS.NONE)
        {
            if (isSaved) m_sFieldItemPos[golfer] = point;
            else if (!m_sFieldItemPos.TryGetValue(golfer, out point)) m_sFieldItemPos[golfer] = point = ChooseItemPosition(golfer, spot);
            boxes.SetItem(point);
        }
        Room.m_tMyPlayer.SetFieldItemHole(spot, point, m_nFieldItemMaxCount);
        (m_eFieldItemHoleSave, m_sFieldItemHoleSavePos) = (eFIELD_ITEM_POS.MAX, Vector3.Zero);
    }

    eFIELD_ITEM_POS ChooseItemSpot(CPlayer golfer)
    {
        bool isAllowed = Room.IsShared || m_nFieldItemMaxCount >= GameEngine.m_nRoundingIndex;
        if (!isAllowed || FieldEventData.Instance.GetFieldItemData(SETITEM_GAMEMODE.MATCH) is not { } weights) return eFIELD_ITEM_POS.NONE;
        if (!m_sSkillFieldEventPos.TryGetValue(golfer, out Vector3 box) || box == Vector3.Zero) return eFIELD_ITEM_POS.GREEN;
        if (m_eFieldItemSetting != eFIELD_ITEM_POS.MAX) return m_eFieldItemSetting;
        int randomWeight = RandomSource.Shared.Range(0, Math.Max(weights.field_appear + weights.green_appear, 1));
        return randomWeight < weights.field_appear ? eFIELD_ITEM_POS.FAIRWAY : eFIELD_ITEM_POS.GREEN;
    }

    Vector3 ChooseItemPosition(CPlayer golfer, eFIELD_ITEM_POS spot)
    {
        RandomSource random = RandomSource.Shared;
        (float sin, float cos) = MathF.SinCos(random.Range(0f, MathF.Tau));
        bool fairway = spot == eFIELD_ITEM_POS.FAIRWAY;
        float distance = fairway ? random.Range(5f, 10f) : random.Range(3f, 6f);
        return GetTerrainHeightPosition((fairway ? m_sSkillFieldEventPos[golfer] : _holePos) + new Vector3(cos * distance, 0f,
            sin * distance));
    }

    /// <summary>Switches the course's own skill on or off.</summary>
    public void SetCourseSkillSetting(int setting) => m_nCourseSkillSetting = setting;

    public void SetCourseSkill()
    {
        if (FieldEventConferrerManager.Instance is not { } boxes) return;
        boxes.SetActive(FieldEventConferrer.TYPE.COURSESKILL, false);
        bool isAvailable = m_nCourseSkillSetting != 0 && HasCourseSkill;
        if (isAvailable) boxes.SetCourseSkill(GetCourseSkillPos());
        Room.m_tMyPlayer.SetCourseSkillHole(isAvailable ? 1 : 0);
    }
}
