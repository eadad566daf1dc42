namespace Plumefrolic;

/// <summary>A hole's result for a team.</summary>
public sealed class UI_TeamMatchInGame_Mark : Component
{
    public SceneObject m_Won;
    public SceneObject m_Lost;
    public SceneObject m_Halved;

    /// <summary>Marks the current hole.</summary>
    [Optional] public SceneObject? m_Now;

    /// <param name="result">Null before the hole is over.</param>
    public void Show(eRESULT? result, bool isCurrent = false)
    {
        m_Won.Active = result == eRESULT.WINNER;
        m_Lost.Active = result == eRESULT.LOSE;
        m_Halved.Active = result == eRESULT.DRAW;
        m_Now?.Active = isCurrent;
    }
}
