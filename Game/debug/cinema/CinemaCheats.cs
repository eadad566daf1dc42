using System.Globalization;

namespace Plumefrolic;

/// <summary>Lets testers control the golfer during a round, as cinematic scenes do.</summary>
static class CinemaCheats
{
    static CPlayer Golfer => CPlayerManager.CurPlayerInstance() ?? throw new InvalidOperationException("Nobody is playing.");

    [CheatMenu("Cheat/Cinema/WIND", Help = "Metres per second, degrees")]
    static void Wind(string windSpeed, string windDirection) =>
        Terrain.SetWind(Cheats.Number(windSpeed), Cheats.Number(windDirection));

    [CheatMenu("Cheat/Cinema/STATE", Help = "True while a scene plays")]
    static void State(string cinemaState) => Golfer.Cinema.CinemaState(bool.Parse(cinemaState));

    [CheatMenu("Cheat/Cinema/MOVE", Help = "Two places as (x,y,z); whether the golfer aims from there")]
    static void Move(string movePosition, string targetPosition, string gameMove) =>
        Golfer.Cinema.CinemaMove(TextValues.ParseVector(movePosition), TextValues.ParseVector(targetPosition), bool.Parse(gameMove));

    [CheatMenu("Cheat/Cinema/RESET")]
    static void Reset() => Golfer.Cinema.CinemaReset();

    [CheatMenu("Cheat/Cinema/INTRO")]
    static void Intro() => Golfer.Cinema.CinemaIntro();

    [CheatMenu("Cheat/Cinema/CLUB", Help = "Whether it is in the hand; a name of eCLUB_TYPE")]
    static void Club(string clubShow, string clubType) =>
        Golfer.Cinema.CinemaClub(bool.Parse(clubShow), Enum.Parse<eCLUB_TYPE>(clubType, ignoreCase: true));

    [CheatMenu("Cheat/Cinema/PLAY", Help = "A name of PLAYERANIMATION")]
    static void Play(string playerAnimation) => Golfer.Cinema.CinemaPlay(Enum.Parse<PLAYERANIMATION>(playerAnimation, ignoreCase: true));

    [CheatMenu("Cheat/Cinema/SHOT", Help = "Metres per millisecond, two angles in degrees, a name of eIMPACT_ZONE")]
    static void Shot(string shotSpeed, string yAngle, string xzAngle, string impactZone) => Golfer.Cinema.CinemaShot(new CinemaShot
    {
        ShotSpeed = ParseNumber(shotSpeed), YAngle = ParseNumber(yAngle), XZAngle = ParseNumber(xzAngle),
        ImpactZone = Enum.Parse<eIMPACT_ZONE>(impactZone, ignoreCase: true), ShotEffect = CinemaShotEffect.Trail,
    });

    static float ParseNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
