/*
 * Fills the icon, name and distance from a golfer's club whenever SetClub is called, and passes
 * the up and down buttons on to the player's own golfer.
 */
namespace Plumefrolic;

/// <summary>The club in the golfer's hands, and the way to the others.</summary>
public sealed class UIClubInfo : UIGameBase
{
    /// <summary>
    /// Indexed by the numeric value of m_eClubGroup, so the order must match that enum.
    /// </summary>
    static readonly string[] Icons = ["club-driver", "club-wood", "club-iron", "club-wedge", "club-putter"];

    public Image m_Icon;
    public Q4Text m_Name;
    public Q4Text m_Distance;

    public void SetClub(CPlayer golfer)
    {
        m_Icon.Sprite = Assets.Load<Sprite>("Icons/" + Icons[(int)golfer.m_eClubGroup]);
        m_Name.text = CTextData.GetText($"CLUB_{golfer.m_eClubType.ToString()[3..]}");
        m_Distance.text = $"{golfer.GetClubDist():0} {CUnitManager.Instance.GetDistanceUnitString()}";
    }

    public void OnClubUp()
    {
        // During another golfer's turn, the press does nothing.
        if (Golfer is { m_bMyPlayer: true } golfer) golfer.SetClubUp();
    }

    public void OnClubDown()
    {
        if (Golfer is { m_bMyPlayer: true } golfer) golfer.SetClubDown();
    }
}
