using System.Numerics;

namespace Plumefrolic;

/// <content>Creates the golfers of the lobby and its menus.</content>
public static partial class CPlayerManager
{
    static CPlayerOutGame? m_sPlayerOutGameInstance;

    /// <summary>The golfer that the lobby's menus share.</summary>
    public static CPlayerOutGame? PlayerOutGameInstance() => m_sPlayerOutGameInstance != null ? m_sPlayerOutGameInstance : null;

    /// <summary>Replaces the shared golfer by another one. The old golfer stays unchanged.</summary>
    /// <param name="replacement">Null for a new golfer without a character and an outfit.</param>
    public static CPlayerOutGame ReplaceOutGamePlayer(CPlayerOutGame? replacement) =>
        m_sPlayerOutGameInstance = replacement ?? CreateGolfer("PlayerOutGame", parent: null);

    /// <summary>Changes the shared golfer to another character, or creates it.</summary>
    /// <param name="isInGameAnimator">Whether to use the animations of a round.</param>
    public static CPlayerOutGame GenerateOutGamePlayer(Transform? rootobject, eCHAR_TYPE playertype, IReadOnlyList<int> costumeID,
        Vector3 startpos, Vector3 startrotation, IReadOnlyList<int>? costumeColor, int hairColor, bool isInGameAnimator = false)
    {
        CPlayerOutGame? previousGolfer = PlayerOutGameInstance();
        // no voice may continue with another golfer
        if (previousGolfer is not null && previousGolfer.mCharType != playertype) previousGolfer.StopAnimationVoice();
        CPlayerOutGame golfer = m_sPlayerOutGameInstance = previousGolfer ?? CreateGolfer("PlayerOutGame", rootobject);
        eAnimatorType animatorType = isInGameAnimator ? eAnimatorType.IN_GAME : eAnimatorType.OUT_GAME;
        golfer.LoadPlayer(animatorType, playertype, costumeID, costumeColor, hairColor, startpos, startrotation);
        golfer.SetCostumeAniSetMyPlayer();
        SetLayerRecursively(golfer.Transform, Layers.Number("Player"));
        return golfer;
    }

    /// <summary>Creates a golfer that belongs to a single menu.</summary>
    public static CPlayerOutGame GenerateDummyPlayer(Transform? rootobject, eCHAR_TYPE playertype, IReadOnlyList<int> costumeType,
        Vector3 startpos, Vector3 startrotation, IReadOnlyList<int>? costumeColor, int hairColor,
        eAnimatorType animatorType = eAnimatorType.OUT_GAME, bool useShadow = true)
    {
        CPlayerOutGame golfer = CreateGolfer("PlayerOutGame", rootobject);
        golfer.LoadPlayer(animatorType, playertype, costumeType, costumeColor, hairColor, startpos, startrotation, useShadow);
        SetLayerRecursively(golfer.Transform, Layers.Number("Player"));
        return golfer;
    }

    /// <summary>The same with the outfit of a deck, in the middle of the floor.</summary>
    public static CPlayerOutGame GenerateDummyPlayer(PLAY_DECK_INFO deck, Transform? parent, eAnimatorType animatorType)
    {
        (int[] clothes, int[] colors, int hair) = Inventory.GetCharacterCostumeID(deck.charType, deck.costume);
        CPlayerOutGame golfer = GenerateDummyPlayer(parent, deck.charType, clothes, Vector3.Zero, Vector3.Zero, colors, hair, animatorType);
        golfer.SetCostumeAniSet(Costumes.GetCostumeThemeAniSetIdx(deck));
        return golfer;
    }

    static CPlayerOutGame CreateGolfer(string name, Transform? parent)
    {
        var golferObject = new SceneObject(name);
        if (parent is not null) golferObject.Transform.SetParent(parent, keepWorld: false);
        return golferObject.Add<CPlayerOutGame>();
    }
}
