using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Names the team while all its golfers look on: for a player who lost the connection between the choice of a leader and the name.
/// </summary>
public sealed class UITeamNameSetting : UIMenuBase
{
    /// <summary>Spreads the golfers' positions sideways, so that they don't hide each other.</summary>
    const float SpacingFactor = 1.7f;

    /// <summary>The golfers' positions and their rotations in degrees, the leader first.</summary>
    static readonly (Vector3 Position, float Rotation)[] GolferPlaces =
    [
        (new(-0.223f, 0f, 0.521f), 5f), (new(0.304f, 0f, -0.3f), -11.37f),
        (new(-0.599f, 0f, 0.114f), 16.1f), (new(0.829f, 0f, -0.354f), -20f),
    ];

    public Q4InputField inputField;

    List<CPlayerOutGame> golfers = [];

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        TeamNameForm.Open(inputField);
        eCHAR_TYPE leader = Golfers.m_leaderCharacter;
        golfers = LobbyStage.OpenWithGolfers([.. GolferRoster.All.Where(golfer => golfer != leader).Prepend(leader)
            .Take(GolferPlaces.Length)
            .Select(static golfer => (golfer, Golfers.MakeDeckInfo(golfer).costume))], width: 0f);
        SetCharacterPosition();
    }

    void SetCharacterPosition()
    {
        for (int i = 0; i < golfers.Count; i++)
        {
            Transform golfer = golfers[i].Transform;
            golfer.Position = golfer.ToWorldPoint(GolferPlaces[i].Position * new Vector3(SpacingFactor, 1f, 1f));
            golfer.LocalEuler += new Vector3(0f, GolferPlaces[i].Rotation, 0f);
        }
    }

    public void FocusInput() => TeamNameForm.FocusInput(inputField);

    public void OnClickConfirm() => TeamNameForm.Send(inputField);

    /// <summary>Lets the player choose another leader.</summary>
    public void OnClickBack() => SceneLeaderSelect.AskForLeader();

    public override void OnExit()
    {
        foreach (CPlayerOutGame golfer in golfers) golfer.Object.Destroy();
        golfers.Clear();
        base.OnExit();
    }
}
