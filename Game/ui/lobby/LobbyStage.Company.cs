using System.Numerics;

namespace Plumefrolic;

/// <content>Several golfers in a row.</content>
sealed partial class LobbyStage
{
    const float CompanyAway = 4.9f;
    const float CompanySight = 0.74f;

    /// <summary>How much they take of a picture that is as broad as designed. In a broader one they stand no farther apart.</summary>
    public const float CompanyBreadth = 0.93f;

    List<CPlayerOutGame> company = [];

    /// <param name="company">From left to right, each with the items that it wears.</param>
    /// <returns>The golfers, who stay until they are destroyed.</returns>
    public static List<CPlayerOutGame> OpenCompany(IReadOnlyList<(eCHAR_TYPE Golfer, int[] Clothes)> company)
    {
        OpenEmpty();
        LobbyStage stage = current!;
        stage.Look(new Spot(0f, CompanyAway, CompanySight), Stand);
        stage.nextTurn = 0;
        return stage.company = [.. company.Select((member, i) =>
        {
            float across = ((2f * i + 1f) / company.Count - 1f) * CompanyBreadth;
            (Vector3 place, Quaternion turn) = stage.InRoom(across, CompanyAway);
            (int[] clothes, int[] colors, int hair) = Bag.GetCharacterCostumeID(member.Golfer, member.Clothes);
            CPlayerOutGame golfer = CPlayerManager.GenerateDummyPlayer(null, member.Golfer, clothes, place, Turn.ToEuler(turn), colors, hair);
            golfer.SetCostumeAniSet(CCostumeData.Instance.GetCostumeThemeAniSetIdx(member.Clothes));
            golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MAIN_STAND, crossfade: false, replay: true);
            return golfer;
        })];
    }

    /// <returns>Who of the company stands there.</returns>
    public CPlayerOutGame? FindCompany(Vector2 pixel) => company.Find(member => StandsAt(member.Transform, GolferHeight, pixel));

    /// <summary>Lets somebody of the company show its clothes.</summary>
    public void GreetCompany(Vector2 pixel)
    {
        if (FindCompany(pixel) is { } member) ShowOff(member);
    }
}
