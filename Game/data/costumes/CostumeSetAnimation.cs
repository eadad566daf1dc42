/*
 * Describes which animations a costume set replaces, as flags read from a table. FillAnimationList
 * turns the flags into m_sAniList, which stays empty until it is called and doesn't follow later
 * changes to the flags.
 */
namespace Plumefrolic;

/// <summary>The animations that a costume set changes.</summary>
public sealed class CostumeSetAnimation
{
    [ExcelKey("GROUP_ID")] public int group_id;
    [ExcelKey("SET_COUNT")] public int set_count;
    [ExcelKey("THEMA_INDEX")] public int thema_index;
    [ExcelKey("APPEAR01")] public bool appear01;
    [ExcelKey("HOLE_BIRDIE01")] public bool hole_birdie01;
    [ExcelKey("HOLE_PAR01")] public bool hole_par01;
    [ExcelKey("SUBRESULT_HAPPY01")] public bool subresult_happy01;
    [ExcelKey("SUBRESULT_SAD01")] public bool subresult_sad01;
    [ExcelKey("LOBBY_MATCH_APPEAR01")] public bool lobby_match_appear01;
    [ExcelKey("EYE_COLOR")] public int eye_color;

    /// <summary>The animations that the set replaces.</summary>
    public List<PLAYERANIMATION> m_sAniList = [];

    /// <summary>
    /// With only appear01 and hole_par01 set, the list becomes PA_APPEAR, PA_HOLE_PAR,
    /// PA_HOLE_PAR_LOOP.
    /// </summary>
    internal void FillAnimationList()
    {
        // Makes repeated calls give the same list instead of a longer one.
        m_sAniList.Clear();
        if (appear01) m_sAniList.Add(PLAYERANIMATION.PA_APPEAR);
        // The looping animation is replaced along with the one it belongs to, so one flag adds
        // both.
        if (hole_birdie01) m_sAniList.AddRange([PLAYERANIMATION.PA_HOLE_BIRDIE, PLAYERANIMATION.PA_HOLE_BIRDIE_LOOP]);
        if (hole_par01) m_sAniList.AddRange([PLAYERANIMATION.PA_HOLE_PAR, PLAYERANIMATION.PA_HOLE_PAR_LOOP]);
        if (subresult_happy01) m_sAniList.AddRange([PLAYERANIMATION.PA_SUBRESULT_HAPPY, PLAYERANIMATION.PA_SUBRESULT_HAPPY_LOOP]);
        if (subresult_sad01) m_sAniList.AddRange([PLAYERANIMATION.PA_SUBRESULT_SAD, PLAYERANIMATION.PA_SUBRESULT_SAD_LOOP]);
        if (lobby_match_appear01) m_sAniList.AddRange([PLAYERANIMATION.PA_LOBBY_MATCH_APPEAR, PLAYERANIMATION.PA_LOBBY_MATCH_STAND]);
    }
}
