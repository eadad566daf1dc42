using System.Numerics;

namespace Plumefrolic;

/// <content>Several golfers in a row.</content>
sealed partial class LobbyStage
{
    const float GolferRowDistance = 4.9f;
    const float GolferRowLookHeight = 0.74f;

    /// <summary>
    /// The width of the row as a share of the view's standard width. In a wider view, the golfers don't stand further apart.
    /// </summary>
    public const float GolferRowWidth = 0.93f;

    /// <summary>The same for a team that stands close together.</summary>
    const float TeamWidth = 0.5f;

    /// <summary>The distance leaves room for a text above the team, and for a card below.</summary>
    const float TeamDistance = 6.1f;
    const float TeamLookHeight = 0.62f;

    const int TeamSize = 3;

    List<CPlayerOutGame> rowGolfers = [];

    /// <param name="rowGolfers">The golfers from left to right, each with the items that it wears.</param>
    /// <returns>The golfers, which must be destroyed by the caller.</returns>
    public static List<CPlayerOutGame> OpenWithGolfers(IReadOnlyList<(eCHAR_TYPE Golfer, int[] Clothes)> rowGolfers,
        float width = GolferRowWidth)
    {
        OpenEmpty();
        LobbyStage stage = current!;
        stage.AimCamera(new Spot(0f, GolferRowDistance, GolferRowLookHeight), GolferPosition);
        stage.showOffIndex = 0;
        return stage.rowGolfers = [.. rowGolfers.Select((member, i) =>
        {
            float viewX = ((2f * i + 1f) / rowGolfers.Count - 1f) * width;
            (Vector3 point, Quaternion rotation) = stage.GetPlaceInView(viewX, GolferRowDistance);
            (int[] clothes, int[] colors, int hair) = Inventory.GetCharacterCostumeID(member.Golfer, member.Clothes);
            CPlayerOutGame golfer =
                CPlayerManager.GenerateDummyPlayer(null, member.Golfer, clothes, point, Turn.ToEuler(rotation), colors, hair);
            golfer.SetCostumeAniSet(Costumes.GetCostumeThemeAniSetIdx(member.Clothes));
            golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MAIN_STAND, crossfade: false, replay: true);
            return golfer;
        })];
    }

    /// <summary>Shows the player's golfers celebrating, with the leader in the middle.</summary>
    /// <returns>Restores the previous stage.</returns>
    public static Action OpenHappyTeam()
    {
        Action restore = HideFigures();
        List<eCHAR_TYPE> team =
            [.. Golfers.GetAllHaveCharacter().Keys.Where(static golfer => golfer != Golfers.m_leaderCharacter).Take(TeamSize - 1)];
        team.Insert(team.Count / 2, Golfers.m_leaderCharacter);
        List<CPlayerOutGame> golfers =
            OpenWithGolfers([.. team.Select(static golfer => (golfer, Golfers.MakeDeckInfo(golfer).costume))], TeamWidth);
        current!.AimCamera(new Spot(0f, TeamDistance, TeamLookHeight), GolferPosition);
        foreach (CPlayerOutGame golfer in golfers)
            golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_CHARACTER_APPEAR, crossfade: false, replay: true);
        return () =>
        {
            foreach (CPlayerOutGame golfer in golfers)
                if (golfer != null) golfer.Object.Destroy();
            Current?.rowGolfers = [];
            restore();
        };
    }

    /// <returns>The golfer at this position, or null.</returns>
    public CPlayerOutGame? FindGolferInRow(Vector2 pixel) => rowGolfers.Find(member => IsFigureAt(member.Transform, GolferHeight, pixel));

    /// <summary>Lets the touched golfer show its clothes.</summary>
    public void GreetGolferInCompany(Vector2 pixel)
    {
        if (FindGolferInRow(pixel) is { } member) ShowOff(member);
    }
}
