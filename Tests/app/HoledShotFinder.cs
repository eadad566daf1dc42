using System.Globalization;
using System.Numerics;
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

/// <summary>Looks for a strike that holes the ball: first by aiming at the cup, then at places beside it.</summary>
static class HoledShotFinder
{
    /// <summary>More tries in a row would only repeat themselves, for example when two clubs land on either side of the cup.</summary>
    const int MaxTries = 3000, TriesInARow = 10;

    /// <summary>How far from the cup the target may be, in metres. The ball may drop on its way there.</summary>
    const float MaxCupOffset = 0.6f;

    /// <summary>Returns the strike as a row for the table of recorded shots, without the tee's number.</summary>
    public static string FindTableRow(CPlayer golfer)
    {
        Vector3 ball = golfer.m_sBallSourcePosition, cup = CTerrain.Instance.GetHolePos(), target = cup;
        (float length, float angle) = (0f, 0f);
        var random = new Random(1);
        for (int attempt = 0; attempt < MaxTries; attempt++)
        {
            if (attempt % TriesInARow == 0)
            {
                (length, angle) = (CUtil.GetDistXZ(ball, cup), 0f);
                if (attempt > 0) target = cup + new Vector3(GetRandomOffset(), 0f, GetRandomOffset());
            }
            Vector3 aim =
                ball + CUtil.GetVectorRotateAroundYAxis(BallMaths.UnitXZ(cup - ball), Vector3.Zero, angle) * golfer.GetAimDistance(length);
            (Vector3 restPosition, eTERRAIN_TYPE terrain) = new AutoShotFinder(golfer).Play(aim, out Strike strike);
            if (terrain == eTERRAIN_TYPE.HOLE) return FormatTableRow(strike);
            float fraction = 0.3f + 0.7f * random.NextSingle();
            length = MathF.Max(length - (CUtil.GetDistXZ(ball, restPosition) - CUtil.GetDistXZ(ball, target)) * fraction, 1f);
            angle += (GetYaw(target - ball) - GetYaw(restPosition - ball)) * fraction;
        }
        return "none found";

        float GetRandomOffset() => (random.NextSingle() * 2f - 1f) * MaxCupOffset;
    }

    static string FormatTableRow(Strike strike)
    {
        (float distance, float y, float xz, float speed, float top, float side) = strike.Launch;
        return $"{strike.Club},"
            + string.Join(',', new[] { distance, y, xz, speed, top, side, strike.Target.X, strike.Target.Y, strike.Target.Z }
                .Select(static value => value.ToString(CultureInfo.InvariantCulture)));
    }

    static float GetYaw(Vector3 direction) => MathF.Atan2(direction.Z, direction.X) * CConst.R2D;
}
