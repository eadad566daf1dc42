using static pv.CConst;

namespace Plumefrolic;

/// <summary>The path of a ball that is hardly hit: it creeps away, pops up or flies off sideways.</summary>
static class MissedShot
{
    public static ShotLaunch Create(ShotLaunch launch, bool isEarly, eCLUB_GROUP club)
    {
        RandomSource random = RandomSource.Shared;
        int randomPercent = random.Range(0, 100);
        if (!isEarly)
            return launch with
            {
                XZAngle = launch.XZAngle + random.Range(-5f, 5f),
                YAngle = 1f,
                Speed = launch.Speed * 0.3f,
                SideSpin = 0f,
                TopSpin = launch.TopSpin * -0.5f,
            };
        bool longClub = club <= eCLUB_GROUP.CG_WOODS;
        return randomPercent switch
        {
            _ when randomPercent < (longClub ? 40 : 20) =>
                launch with
                {
                    XZAngle = launch.XZAngle + random.Range(-10f, 10f),
                    YAngle = launch.YAngle + 10f,
                    Speed = launch.Speed * 0.25f,
                    SideSpin = 0f,
                    TopSpin = 0f,
                },
            _ when !longClub && randomPercent < 50 =>
                launch with
                {
                    XZAngle = launch.XZAngle - 70f,
                    YAngle = 1f,
                    Speed = launch.Speed * 0.25f,
                    SideSpin = GAUGEZONE_MISSZONE_MAXSSPIN * 0.5f,
                    TopSpin = 0f,
                },
            _ when randomPercent < (longClub ? 70 : 80) =>
                launch with
                {
                    XZAngle = launch.XZAngle - 30f,
                    YAngle = launch.YAngle * 0.5f,
                    Speed = launch.Speed * 0.5f,
                    SideSpin = GAUGEZONE_MISSZONE_MAXSSPIN * 0.25f,
                    TopSpin = 0f,
                },
            _ => launch with
            {
                XZAngle = launch.XZAngle - random.Range(0f, 10f),
                YAngle = 85f,
                Speed = launch.Speed > 0.01f ? launch.Speed * 0.25f : launch.Speed,
                SideSpin = 0f,
                TopSpin = launch.TopSpin * 0.5f,
            },
        };
    }
}
