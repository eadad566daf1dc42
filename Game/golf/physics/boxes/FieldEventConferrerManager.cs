using System.Numerics;

namespace Plumefrolic;

/// <summary>The hole's boxes: it puts them up, and finds out which of them a shot picks.</summary>
public sealed class FieldEventConferrerManager : SingletonMono<FieldEventConferrerManager>
{
    const float SkillDiameter = 24f;
    const float ItemDiameter = 2f;
    const float ItemHeight = 1f;

    /// <summary>By kind; made when first needed.</summary>
    readonly FieldEventConferrer?[] placed = new FieldEventConferrer?[(int)FieldEventConferrer.TYPE.COUNT];

    /// <summary>What the present shot has picked.</summary>
    readonly List<FieldEventConferrer> selected = [];

    public FieldEventConferrer.STATE State { get; private set; }

    /// <summary>The sample of the shot at which the item box was touched; 0 for none.</summary>
    public int ItemGetTraceIndex { get; private set; }

    public int CourseSkillTraceIndex { get; private set; }

    /// <summary>Nothing of a box is still to be seen.</summary>
    public bool IsQuiet => State is FieldEventConferrer.STATE.IDLE or FieldEventConferrer.STATE.COMPLETE;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
    }

    public void SetActive(FieldEventConferrer.TYPE type, bool active)
    {
        if (placed[(int)type] is { } box) box.Object.Active = active;
    }

    /// <param name="radiusupeffect">The share by which the golfer widens the box.</param>
    public void SetSkill(Vector3 place, float radiusupeffect, IReadOnlyList<SKILL> skills)
    {
        FieldEventConferrer box = Place(FieldEventConferrer.TYPE.SKILL, place, SkillDiameter * (1f + radiusupeffect), 0f);
        box.ShowSkills(skills);
    }

    public void SetItem(Vector3 place) => Place(FieldEventConferrer.TYPE.ITEM, place, ItemDiameter, ItemHeight);

    public void SetCourseSkill(Vector3 place) => Place(FieldEventConferrer.TYPE.COURSESKILL, place, ItemDiameter, ItemHeight);

    FieldEventConferrer Place(FieldEventConferrer.TYPE type, Vector3 place, float diameter, float height)
    {
        if (placed[(int)type] is not { } box)
        {
            var made = new SceneObject(type.ToString());
            made.Transform.SetParent(Transform);
            placed[(int)type] = box = made.Add<FieldEventConferrer>();
        }
        box.Init(type, place, diameter, height);
        return box;
    }

    /// <summary>A shot begins.</summary>
    public void StartBallMove()
    {
        selected.Clear();
        (ItemGetTraceIndex, CourseSkillTraceIndex) = (0, 0);
        SetAll(FieldEventConferrer.STATE.CHAISE);
    }

    /// <summary>Whether the ball rests in the skill box.</summary>
    public bool RefreshSelectSkill(Vector3 ball) =>
        Standing(FieldEventConferrer.TYPE.SKILL) is { } box && CUtil.GetDistXZ(ball, box.Transform.Position) < box.Diameter / 2f
            && Select(box);

    /// <summary>Whether there is a skill box, and this place lies outside of it.</summary>
    public bool IsSkillElsewhere(Vector3 place) =>
        placed[(int)FieldEventConferrer.TYPE.SKILL] is { Object.ActiveInScene: true } box
            && CUtil.GetDistXZ(place, box.Transform.Position) >= box.Diameter / 2f;

    /// <summary>Whether the ball's way touches the item box between two samples, the first one not included.</summary>
    public bool RefreshSelectItem(int prevballtraceindex, int curballtraceindex)
    {
        if (Standing(FieldEventConferrer.TYPE.ITEM) is not { } box || ItemGetTraceIndex > 0) return false;
        CPhysics physics = CPhysics.Instance;
        for (int i = prevballtraceindex + 1; i <= curballtraceindex; i++)
        {
            if (!box.Holds(physics.m_sBallPosRecord[i])) continue;
            ItemGetTraceIndex = i;
            return Select(box);
        }
        return false;
    }

    /// <summary>Whether the course's skill takes the ball between two samples. It begins at the last one before its first step.</summary>
    public bool RefreshSelectCourseSkill(int prevballtraceindex, int curballtraceindex)
    {
        int start = CPhysics.Instance.m_nCourseSkillStartTraceIndex;
        if (start == 0 || start < prevballtraceindex || start > curballtraceindex || CourseSkillTraceIndex > 0
            || placed[(int)FieldEventConferrer.TYPE.COURSESKILL] is not { } box) return false;
        CourseSkillTraceIndex = start;
        return Select(box);
    }

    /// <summary>
    /// A box that is touched shortly before the end still has its time: it opens sooner, but not before what is already seen.
    /// </summary>
    public void TakeItemBefore(int traceIndex, int shown)
    {
        if (ItemGetTraceIndex > Math.Max(traceIndex, 0)) ItemGetTraceIndex = Math.Max(traceIndex, shown + 1);
    }

    FieldEventConferrer? Standing(FieldEventConferrer.TYPE type) =>
        placed[(int)type] is { Object.ActiveInScene: true } box && !selected.Contains(box) ? box : null;

    bool Select(FieldEventConferrer box)
    {
        selected.Add(box);
        return true;
    }

    /// <summary>The ball that is seen comes to a box that it picks on its way. Another one may still lie before it.</summary>
    public void FlyBallMove(FieldEventConferrer.TYPE type)
    {
        foreach (FieldEventConferrer box in selected)
            if (box.Type == type) box.SetState(FieldEventConferrer.STATE.GET);
    }

    public void FirstBoundBallMove()
    {
        if (State is not (FieldEventConferrer.STATE.IDLE or FieldEventConferrer.STATE.CHAISE)) return;
        SetAll(FieldEventConferrer.STATE.BOUND);
    }

    /// <summary>The ball that is seen rests: a skill box under it opens.</summary>
    public void StopBallMove()
    {
        foreach (FieldEventConferrer? box in placed)
            if (box is { Type: FieldEventConferrer.TYPE.SKILL } && selected.Contains(box)) box.SetState(FieldEventConferrer.STATE.GET);
            else if (box is not null && !selected.Contains(box)) box.SetState(FieldEventConferrer.STATE.IDLE);
        State = selected.Count > 0 ? FieldEventConferrer.STATE.GET : FieldEventConferrer.STATE.IDLE;
    }

    void SetAll(FieldEventConferrer.STATE state)
    {
        foreach (FieldEventConferrer? box in placed)
            if (box is not null && !selected.Contains(box)) box.SetState(state);
        State = state;
    }

    protected override void OnLateFrame()
    {
        if (State != FieldEventConferrer.STATE.GET) return;
        foreach (FieldEventConferrer box in selected)
            if (box.State == FieldEventConferrer.STATE.GET) return;
        State = FieldEventConferrer.STATE.COMPLETE;
        selected.Clear();
    }

    /// <summary>Draws what the golfer finds in the skill box. Somebody else's find was told with the shot.</summary>
    public CSkill? SelectSkill(CPlayer golfer) =>
        golfer.m_bMyPlayer
            ? CSkillData.Instance.GetRandomSpecialSkill(CTerrain.Instance.SkillsOfHole(), golfer.GetSpecialSkillRateUpDic(),
                golfer.Found.LuckOfFind(draw: 0)) : null;
}
