using System.Numerics;

namespace Plumefrolic;

/// <summary>A golfer at work, who goes for a short walk now and then, unless the job requires staying in place.</summary>
public sealed class TeamActivity2DCharacter : Component
{
    /// <summary>The units of one step in the tables.</summary>
    const float Step = 100f;

    public GolferFigure m_Figure;

    /// <summary>Plays when the golfer comes in.</summary>
    public ClipPlayer m_Entrance;

    /// <summary>How far the golfer walks away from work, and in which direction.</summary>
    public float m_Walk;

    TeamActivityDirecting directing;
    eACTIVITY_CHAR_STATE state = eACTIVITY_CHAR_STATE.MAX;
    float stateTime, bench, goal;
    bool hasWorked;

    enum eACTIVITY_CHAR_STATE
    {
        IDLE,
        MOVE,
        ACTION,
        COMPLETE,
        MAX,
    }

    /// <summary>The golfer's position when two golfers work here.</summary>
    public float Home { get; private set; }

    protected override void OnCreated() => Home = Transform.LocalPosition.X;

    /// <param name="at">The golfer's position this time. A golfer who has just finished stays in place.</param>
    public void Begin(eCHAR_TYPE golfer, TeamActivityDirecting how, eACTIVITY_STATE activity, float at)
    {
        if (activity != eACTIVITY_STATE.COMPLETE || state == eACTIVITY_CHAR_STATE.MAX)
            Transform.LocalPosition = Transform.LocalPosition with { X = at };
        (directing, bench, hasWorked) = (how, at, false);
        m_Figure.Show(golfer);
        m_Figure.FacesRight = m_Walk < 0f;
        Change(activity == eACTIVITY_STATE.COMPLETE ? eACTIVITY_CHAR_STATE.COMPLETE : eACTIVITY_CHAR_STATE.ACTION);
        if (activity == eACTIVITY_STATE.ENTER_ACTIVITY) m_Entrance.Play("ENTER");
    }

    void Change(eACTIVITY_CHAR_STATE next)
    {
        (state, stateTime) = (next, 0f);
        m_Figure.Play(next switch
        {
            eACTIVITY_CHAR_STATE.MOVE => GolferFigure.eMotion.Walks,
            eACTIVITY_CHAR_STATE.ACTION => GolferFigure.eMotion.Works,
            _ => GolferFigure.eMotion.Stands,
        });
    }

    protected override void OnFrame()
    {
        stateTime += Clock.Delta;
        if (state == eACTIVITY_CHAR_STATE.MOVE) Walk();
        else if (state == eACTIVITY_CHAR_STATE.IDLE && stateTime >= directing.m_idleDurationTime) GoOn();
        else if (state == eACTIVITY_CHAR_STATE.ACTION && stateTime >= directing.m_actionDurationTime)
        {
            hasWorked = true;
            Change(eACTIVITY_CHAR_STATE.IDLE);
        }
    }

    /// <summary>Lets the golfer walk away, come back, or continue to work.</summary>
    void GoOn()
    {
        bool isAtBench = Transform.LocalPosition.X == bench;
        if (directing.m_moveSpeed == 0 || isAtBench && !hasWorked)
        {
            m_Figure.FacesRight = m_Walk < 0f;
            Change(eACTIVITY_CHAR_STATE.ACTION);
            return;
        }
        (goal, hasWorked) = (isAtBench ? bench + m_Walk : bench, false);
        m_Figure.FacesRight = goal >= Transform.LocalPosition.X;
        Change(eACTIVITY_CHAR_STATE.MOVE);
    }

    void Walk()
    {
        Vector3 point = Transform.LocalPosition;
        float left = goal - point.X, step = directing.m_moveSpeed * Step * Clock.Delta;
        Transform.LocalPosition = point with { X = MathF.Abs(left) <= step ? goal : point.X + MathF.Sign(left) * step };
        if (Transform.LocalPosition.X == goal) Change(eACTIVITY_CHAR_STATE.IDLE);
    }
}
