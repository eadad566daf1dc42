using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Shows the face of each golfer on arrival, and after a good and a bad drive.</summary>
sealed class DriveFaces : Scenario
{
    public override string Name => "faces";

    public override string Summary => "each golfer's face after a good drive and a bad one; best with --film";

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        (CEngine.Instance!.m_fPerfectShotDirectionPercent, CEngine.Instance.m_fLookCharacterShotDirectionPercent) = (0f, 100f);
        for (eCHAR_TYPE golfer = eCHAR_TYPE.D01; golfer <= eCHAR_TYPE.D06; golfer++)
            foreach (eIMPACT_ZONE zone in (ReadOnlySpan<eIMPACT_ZONE>)[eIMPACT_ZONE.PERFECT, eIMPACT_ZONE.NORMAL])
            {
                pilot.Print($"{golfer} {zone}");
                PlacedShot.StartRound(pilot, golfer);
                PlacedShot.Strike(pilot, zone);
            }
        return "12 drives";
    }
}
