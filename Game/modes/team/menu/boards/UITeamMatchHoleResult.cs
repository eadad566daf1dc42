/*
 * Shows the golfer of one hole and at most one of three marks; results other than a win, loss or
 * draw, such as NOTPLAY, leave all three hidden.
 */
namespace Plumefrolic;

/// <summary>A hole's golfer and result.</summary>
public sealed class UITeamMatchHoleResult : Component
{
    public Image charIcon;
    public SceneObject m_Won;
    public SceneObject m_Lost;
    public SceneObject m_Halved;

    public void Show(eCHAR_TYPE golfer, eRESULT result)
    {
        UIUtil.ShowGolferIcon(golfer, charIcon);
        (m_Won.Active, m_Lost.Active, m_Halved.Active) = (result == eRESULT.WINNER, result == eRESULT.LOSE, result == eRESULT.DRAW);
    }
}
