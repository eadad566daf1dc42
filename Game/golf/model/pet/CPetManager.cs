namespace Plumefrolic;

/// <summary>Makes the caddies of rounds and screens, and keeps the one that the lobby's screens share.</summary>
public static class CPetManager
{
    static CPet? m_sPetOutGameInstance;

    /// <summary>A caddie for a golfer of the round, hidden until the golfer is shown. Type MAX makes a dummy.</summary>
    public static CPet GeneratePet(CPlayer pPlayer, eCADDIE_TYPE ePetType, int bodytype = 0, int headtype = 0, int bagtype = 0,
        int bodycolor = 0, int headcolor = 0, int bagcolor = 0)
    {
        CPet pet = Make(pPlayer.Transform.Parent);
        (pet.m_CPlayer, pPlayer.m_CPet) = (pPlayer, pet);
        pet.LoadPet(ePetType, bigPet: false, bodytype, headtype, bagtype, bodycolor, headcolor, bagcolor);
        pet.SetActive(false);
        return pet;
    }

    /// <summary>Turns the caddie that the lobby's screens share into another one, or makes it.</summary>
    public static CPet GenerateOutGamePet(eCADDIE_TYPE ePetType, bool bigPet, int bodytype = 0, int headtype = 0, int bagtype = 0,
        int bodycolor = 0, int headcolor = 0, int bagcolor = 0)
    {
        m_sPetOutGameInstance = PetOutGameInstance() ?? Make(parent: null);
        m_sPetOutGameInstance.LoadPet(ePetType, bigPet, bodytype, headtype, bagtype, bodycolor, headcolor, bagcolor);
        return m_sPetOutGameInstance;
    }

    /// <summary>Lets another caddie take the place of the shared one, which stays as it is.</summary>
    /// <param name="by">Null for a new one, of no kind yet.</param>
    public static CPet RelieveOutGamePet(CPet? by) => m_sPetOutGameInstance = by ?? Make(parent: null);

    /// <summary>A caddie that belongs to the screen that asks for it.</summary>
    public static CPet GenerateOutGameMatchModePet(eCADDIE_TYPE ePetType, bool bigPet, int bodytype = 0, int headtype = 0, int bagtype = 0,
        int bodycolor = 0, int headcolor = 0, int bagcolor = 0)
    {
        CPet pet = Make(parent: null);
        pet.LoadPet(ePetType, bigPet, bodytype, headtype, bagtype, bodycolor, headcolor, bagcolor);
        return pet;
    }

    static CPet Make(Transform? parent)
    {
        var made = new SceneObject("Pet");
        if (parent is not null) made.Transform.SetParent(parent, keepWorld: false);
        return made.Add<CPet>();
    }

    public static CPet? PetOutGameInstance() => m_sPetOutGameInstance != null ? m_sPetOutGameInstance : null;
}
