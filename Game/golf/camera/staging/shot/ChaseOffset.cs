using System.Numerics;

namespace Plumefrolic;

/// <summary>The final position from which the camera follows a ball: the distance in metres, and the height as a share of it.</summary>
readonly record struct ChaseOffset(float HeightRatio, float Distance)
{
    const float FlightHeightRatio = 0.6f;

    /// <summary>Metres from a ball after a long flight. A boomerang shot is watched from closer.</summary>
    const float FlightDistance = 10f, BoomerangDistance = 4f;

    /// <param name="golfer">A golfer who is about to swing, so the ball still has the data of the last shot.</param>
    public static (CameraSpring, ChaseOffset) GetSpringAndOffset(IMPACTCAMERASET set, CPlayer golfer)
    {
        CameraManager cameraManager = RoundCamera;
        float flightDistance = golfer.GetCurSkill(SKILLTYPE.SPECIAL) == SKILL.BURSTBACKSPIN ? BoomerangDistance : FlightDistance;
        return set switch
        {
            IMPACTCAMERASET.NORMAL_A01 or IMPACTCAMERASET.NORMAL_E02 => (new(4, 0.1f), new(FlightHeightRatio, flightDistance)),
            < IMPACTCAMERASET.APPROACH_A01 or > IMPACTCAMERASET.PUTT_B01 => (new(5, 0.1f), new(FlightHeightRatio, flightDistance)),
            IMPACTCAMERASET.APPROACH_A02 or IMPACTCAMERASET.APPROACH_A04 => (new(3, 0.05f), new(FlightHeightRatio, 3.1f)),
            IMPACTCAMERASET.APPROACH_B01 => (new(3, 0.05f), new(FlightHeightRatio, 4f)),
            < IMPACTCAMERASET.PUTT_A01 => (new(3, 0.05f), new(FlightHeightRatio, 7.7f)),
            IMPACTCAMERASET.PUTT_A03 =>
                (new(1, 0.01f), new(-cameraManager.m_sCurLookVector.Y,
                    1.2f * Vector3.Distance(cameraManager.m_sCurPos, golfer.GetBallPos()))),
            IMPACTCAMERASET.PUTT_A07 => (new(5, 0.05f), new(0.4f, 3.5f)),
            IMPACTCAMERASET.PUTT_A08 => (new(1, 0.05f), new(0.4f, 4f)),
            _ => (new(1, 0.05f), new(0.4f, 2f)),
        };
    }
}
