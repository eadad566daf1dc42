namespace Plumefrolic;

/// <summary>Goals that a player reaches only once. The names are the platform's.</summary>
public enum eSINGULAR_EVENT
{
    CDN_complete,
    First_Grade_Match,
    VEXA_NU,
    Tutorial_Complete,
    First_Purchase,
    Grade_Match_Rookie,
    Grade_Match_Stone,
    Grade_Match_Iron,
    Grade_Match_Bronze,
    Grade_Match_Silver,
    Play_SingleLeague1,
    Play_SingleLeague2,
    Play_SingleLeague3,
    First_TeamRankingMatch,
    First_Equipment11Gacha,
    OrbsTrip_FirstSpecialMisson,
    OrbsTrip_SecondSpecialMisson,
    OrbsTrip_ThirdSpecialMisson,
    OrbsTrip_FourthSpecialMisson,
}
