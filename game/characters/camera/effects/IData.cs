namespace CharacterPrefabSystem;

/// <summary>Marks the parameters that a camera effect is started with.</summary>
public interface IData;
