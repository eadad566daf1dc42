using System.Numerics;

namespace Plumefrolic;

/// <summary>Places the boxes of a hole, and finds out which of them a shot picks up.</summary>
public sealed class FieldEventConferrerManager : SingletonMono<FieldEventConferrerManager>
{
    const float SkillDiameter = 24f;
    const float ItemDiameter = 2f;
    const float ItemHeight = 1f;

    /// <summary>Indexed by type; created on first use.</summary>
    readonly FieldEventConferrer?[] boxes = new FieldEventConferrer?[(int)FieldEventConferrer.TYPE.COUNT];

    /// <summary>The boxes that the current shot has picked up.</summary>
    readonly List<FieldEventConferrer> pickedUpBoxes = [];

    public FieldEventConferrer.STATE State { get; private set; }

    /// <summary>The sample at which the shot touched the item box; 0 if it didn't.</summary>
    public int ItemGetTraceIndex { get; private set; }

    public int CourseSkillTraceIndex { get; private set; }

    /// <summary>Whether no box is still being shown.</summary>
    public bool IsIdle => State is FieldEventConferrer.STATE.IDLE or FieldEventConferrer.STATE.COMPLETE;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
    }

    public void SetActive(FieldEventConferrer.TYPE type, bool active)
    {
        if (boxes[(int)type] is { } box) box.Object.Active = active;
    }

    /// <param name="radiusupeffect">The golfer's bonus on the box's size: 0.1 makes it a tenth wider.</param>
    public void SetSkill(Vector3 point, float radiusupeffect, IReadOnlyList<SKILL> skills)
    {
        FieldEventConferrer box = Place(FieldEventConferrer.TYPE.SKILL, point, SkillDiameter * (1f + radiusupeffect), 0f);
        box.ShowSkills(skills);
    }

    public void SetItem(Vector3 point) => Place(FieldEventConferrer.TYPE.ITEM, point, ItemDiameter, ItemHeight);

    public void SetCourseSkill(Vector3 point) => Place(FieldEventConferrer.TYPE.COURSESKILL, point, ItemDiameter, ItemHeight);

    FieldEventConferrer Place(FieldEventConferrer.TYPE type, Vector3 point, float diameter, float height)
    {
        if (boxes[(int)type] is not { } box)
        {
            var newObject = new SceneObject(type.ToString());
            newObject.Transform.SetParent(Transform);
            boxes[(int)type] = box = newObject.Add<FieldEventConferrer>();
        }
        box.Init(type, point, diameter, height);
        return box;
    }

    /// <summary>Called when a shot begins.</summary>
    public void StartBallMove()
    {
        pickedUpBoxes.Clear();
        (ItemGetTraceIndex, CourseSkillTraceIndex) = (0, 0);
        SetAll(FieldEventConferrer.STATE.CHAISE);
    }

    /// <summary>Whether the ball rests in the skill box.</summary>
    public bool RefreshSelectSkill(Vector3 ball) =>
        FindAvailableBox(FieldEventConferrer.TYPE.SKILL) is { } box && CUtil.GetDistXZ(ball, box.Transform.Position) < box.Diameter / 2f
            && PickUp(box);

    /// <summary>Whether there is a skill box and this place is outside it.</summary>
    public bool IsOutsideSkillBox(Vector3 point) =>
        boxes[(int)FieldEventConferrer.TYPE.SKILL] is { Object.ActiveInScene: true } box
            && CUtil.GetDistXZ(point, box.Transform.Position) >= box.Diameter / 2f;

    /// <summary>Whether the ball's path touches the item box after the first sample and up to the second.</summary>
    public bool RefreshSelectItem(int prevballtraceindex, int curballtraceindex)
    {
        if (FindAvailableBox(FieldEventConferrer.TYPE.ITEM) is not { } box || ItemGetTraceIndex > 0) return false;
        CPhysics physics = CPhysics.Instance;
        for (int i = prevballtraceindex + 1; i <= curballtraceindex; i++)
        {
            if (!box.Contains(physics.m_sBallPosRecord[i])) continue;
            ItemGetTraceIndex = i;
            return PickUp(box);
        }
        return false;
    }

    /// <summary>
    /// Whether the course skill takes over the ball between two samples. It starts at the last sample before its first step.
    /// </summary>
    public bool RefreshSelectCourseSkill(int prevballtraceindex, int curballtraceindex)
    {
        int start = CPhysics.Instance.m_nCourseSkillStartTraceIndex;
        if (start == 0 || start < prevballtraceindex || start > curballtraceindex || CourseSkillTraceIndex > 0
            || boxes[(int)FieldEventConferrer.TYPE.COURSESKILL] is not { } box) return false;
        CourseSkillTraceIndex = start;
        return PickUp(box);
    }

    /// <summary>
    /// Opens a box earlier if it is touched shortly before the end of the shot, but not at a time that was already shown.
    /// </summary>
    public void OpenItemBoxBefore(int traceIndex, int shownTraceIndex)
    {
        if (ItemGetTraceIndex > Math.Max(traceIndex, 0)) ItemGetTraceIndex = Math.Max(traceIndex, shownTraceIndex + 1);
    }

    FieldEventConferrer? FindAvailableBox(FieldEventConferrer.TYPE type) =>
        boxes[(int)type] is { Object.ActiveInScene: true } box && !pickedUpBoxes.Contains(box) ? box : null;

    bool PickUp(FieldEventConferrer box)
    {
        pickedUpBoxes.Add(box);
        return true;
    }

    /// <summary>The visible ball has reached a box that it picks up on its way. Others may still follow.</summary>
    public void FlyBallMove(FieldEventConferrer.TYPE type)
    {
        foreach (FieldEventConferrer box in pickedUpBoxes)
            if (box.Type == type) box.SetState(FieldEventConferrer.STATE.GET);
    }

    public void FirstBoundBallMove()
    {
        if (State is not (FieldEventConferrer.STATE.IDLE or FieldEventConferrer.STATE.CHAISE)) return;
        SetAll(FieldEventConferrer.STATE.BOUND);
    }

    /// <summary>The visible ball has stopped: opens a skill box under it.</summary>
    public void StopBallMove()
    {
        foreach (FieldEventConferrer? box in boxes)
            if (box is { Type: FieldEventConferrer.TYPE.SKILL } && pickedUpBoxes.Contains(box)) box.SetState(FieldEventConferrer.STATE.GET);
            else if (box is not null && !pickedUpBoxes.Contains(box)) box.SetState(FieldEventConferrer.STATE.IDLE);
        State = pickedUpBoxes.Count > 0 ? FieldEventConferrer.STATE.GET : FieldEventConferrer.STATE.IDLE;
    }

    void SetAll(FieldEventConferrer.STATE state)
    {
        foreach (FieldEventConferrer? box in boxes)
            if (box is not null && !pickedUpBoxes.Contains(box)) box.SetState(state);
        State = state;
    }

    protected override void OnLateFrame()
    {
        if (State != FieldEventConferrer.STATE.GET) return;
        foreach (FieldEventConferrer box in pickedUpBoxes)
            if (box.State == FieldEventConferrer.STATE.GET) return;
        State = FieldEventConferrer.STATE.COMPLETE;
        pickedUpBoxes.Clear();
    }

    /// <summary>Draws the golfer's skill from the box. For other players, the result arrives with the shot.</summary>
    public CSkill? SelectSkill(CPlayer golfer) =>
        golfer.m_bMyPlayer
            ? CSkillData.Instance.GetRandomSpecialSkill(Terrain.GetHoleSkills(), golfer.GetSpecialSkillRateUpDic(),
                golfer.FoundSkills.GetFindRandom(draw: 0)) : null;
}
