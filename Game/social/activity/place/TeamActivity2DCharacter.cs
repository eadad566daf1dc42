using System.Numerics;

namespace Plumefrolic;

/// <summary>A golfer at work, who goes for a short walk now and then, unless the job requires staying in place.</summary>
public sealed class TeamActivity2DCharacter : Component
{
    /// <summary>The units of one step in the tables.</summary>
    const float UnitsPerStep = 100f;

    public GolferFigure m_Figure;

    /// <summary>Plays when the golfer comes in.</summary>
    public ClipPlayer m_Entrance;

    /// <summary>How far the golfer walks away from work, and in which direction.</summary>
    public float m_Walk;

    TeamActivityDirecting directing;
    eACTIVITY_CHAR_STATE state = eACTIVITY_CHAR_STATE.MAX;
    float stateTime, workX, goalX;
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
    public float DefaultX { get; private set; }

    protected override void OnCreated() => DefaultX = Transform.LocalPosition.X;

    /// <param name="newX">The golfer's position this time. A golfer who has just finished stays in place.</param>
    public void Begin(eCHAR_TYPE golfer, TeamActivityDirecting newDirecting, eACTIVITY_STATE activity, float newX)
    {
        if (activity != eACTIVITY_STATE.COMPLETE || state == eACTIVITY_CHAR_STATE.MAX)
            Transform.LocalPosition = Transform.LocalPosition with { X = newX };
        (directing, workX, hasWorked) = (newDirecting, newX, false);
        m_Figure.Show(golfer);
        m_Figure.FacesRight = m_Walk < 0f;
        SetState(activity == eACTIVITY_STATE.COMPLETE ? eACTIVITY_CHAR_STATE.COMPLETE : eACTIVITY_CHAR_STATE.ACTION);
        if (activity == eACTIVITY_STATE.ENTER_ACTIVITY) m_Entrance.Play("ENTER");
    }

    void SetState(eACTIVITY_CHAR_STATE newState)
    {
        (state, stateTime) = (newState, 0f);
        m_Figure.Play(newState switch
        {
            eACTIVITY_CHAR_STATE.MOVE => GolferFigure.eMotion.Walk,
            eACTIVITY_CHAR_STATE.ACTION => GolferFigure.eMotion.Work,
            _ => GolferFigure.eMotion.Idle,
        });
    }

    protected override void OnFrame()
    {
        stateTime += Clock.Delta;
        if (state == eACTIVITY_CHAR_STATE.MOVE) Walk();
        else if (state == eACTIVITY_CHAR_STATE.IDLE && stateTime >= directing.m_idleDurationTime) BeginNextAction();
        else if (state == eACTIVITY_CHAR_STATE.ACTION && stateTime >= directing.m_actionDurationTime)
        {
            hasWorked = true;
            SetState(eACTIVITY_CHAR_STATE.IDLE);
        }
    }

    /// <summary>Lets the golfer walk away, come back, or continue to work.</summary>
    void BeginNextAction()
    {
        bool isAtWork = Transform.LocalPosition.X == workX;
        if (directing.m_moveSpeed == 0 || isAtWork && !hasWorked)
        {
            m_Figure.FacesRight = m_Walk < 0f;
            SetState(eACTIVITY_CHAR_STATE.ACTION);
            return;
        }
        (goalX, hasWorked) = (isAtWork ? workX + m_Walk : workX, false);
        m_Figure.FacesRight = goalX >= Transform.LocalPosition.X;
        SetState(eACTIVITY_CHAR_STATE.MOVE);
    }

    void Walk()
    {
        Vector3 position = Transform.LocalPosition;
        float distanceLeft = goalX - position.X, step = directing.m_moveSpeed * UnitsPerStep * Clock.Delta;
        Transform.LocalPosition = position with
        {
            X = MathF.Abs(distanceLeft) <= step ? goalX : position.X + MathF.Sign(distanceLeft) * step
        };
        if (Transform.LocalPosition.X == goalX) SetState(eACTIVITY_CHAR_STATE.IDLE);
    }
}
