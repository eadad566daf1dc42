namespace Plumefrolic;

/// <summary>Creates the caddies of rounds and menus, and keeps the one that the lobby's menus share.</summary>
public static class CPetManager
{
    static CPet? m_sPetOutGameInstance;

    /// <summary>Creates a caddie for a golfer of the round. It is hidden until the golfer appears. Type MAX creates a dummy.</summary>
    public static CPet GeneratePet(CPlayer pPlayer, eCADDIE_TYPE ePetType, int bodytype = 0, int headtype = 0, int bagtype = 0,
        int bodycolor = 0, int headcolor = 0, int bagcolor = 0)
    {
        CPet pet = CreatePet(pPlayer.Transform.Parent);
        (pet.m_CPlayer, pPlayer.m_CPet) = (pPlayer, pet);
        pet.LoadPet(ePetType, bigPet: false, bodytype, headtype, bagtype, bodycolor, headcolor, bagcolor);
        pet.SetActive(false);
        return pet;
    }

    /// <summary>Changes the shared caddie of the lobby's menus to another one, or creates it.</summary>
    public static CPet GenerateOutGamePet(eCADDIE_TYPE ePetType, bool bigPet, int bodytype = 0, int headtype = 0, int bagtype = 0,
        int bodycolor = 0, int headcolor = 0, int bagcolor = 0)
    {
        m_sPetOutGameInstance = PetOutGameInstance() ?? CreatePet(parent: null);
        m_sPetOutGameInstance.LoadPet(ePetType, bigPet, bodytype, headtype, bagtype, bodycolor, headcolor, bagcolor);
        return m_sPetOutGameInstance;
    }

    /// <summary>Replaces the shared caddie by another one. The old caddie stays unchanged.</summary>
    /// <param name="replacement">Null for a new caddie without a type.</param>
    public static CPet ReplaceOutGamePet(CPet? replacement) => m_sPetOutGameInstance = replacement ?? CreatePet(parent: null);

    /// <summary>Creates a caddie that belongs to the menu that requests it.</summary>
    public static CPet GenerateOutGameMatchModePet(eCADDIE_TYPE ePetType, bool bigPet, int bodytype = 0, int headtype = 0, int bagtype = 0,
        int bodycolor = 0, int headcolor = 0, int bagcolor = 0)
    {
        CPet pet = CreatePet(parent: null);
        pet.LoadPet(ePetType, bigPet, bodytype, headtype, bagtype, bodycolor, headcolor, bagcolor);
        return pet;
    }

    static CPet CreatePet(Transform? parent)
    {
        var petObject = new SceneObject("Pet");
        if (parent is not null) petObject.Transform.SetParent(parent, keepWorld: false);
        return petObject.Add<CPet>();
    }

    public static CPet? PetOutGameInstance() => m_sPetOutGameInstance != null ? m_sPetOutGameInstance : null;
}
