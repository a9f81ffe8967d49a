namespace Engine;

/// <summary>Base class of everything that cameras draw. It has materials, and lies on its node's layer.</summary>
public abstract class Renderer : Component
{
    internal static readonly List<Renderer> All = [];

    private Material[] _materials = [];
    private bool _own;

    /// <summary>
    /// The materials by slot, shared with other renderers. If empty, the mesh's colours are not tinted.
    /// </summary>
    public Material[] SharedMaterials
    {
        get => _materials;
        set
        {
            _materials = value;
            _own = false;
            MaterialsChanged();
        }
    }
    public Material? SharedMaterial
    {
        get => _materials.Length > 0 ? _materials[0] : null;
        set => SharedMaterials = value is null ? [] : [value];
    }

    /// <summary>
    /// This renderer's own copies of its materials, made on first access. Changing them affects no other renderer.
    /// </summary>
    public Material[] Materials
    {
        get
        {
            if (!_own)
            {
                _materials = _materials.Length == 0 ? [new Material()] : Array.ConvertAll(_materials, m => m.Copy());
                _own = true;
                MaterialsChanged();
            }
            return _materials;
        }
        set
        {
            _materials = value;
            _own = true;
            MaterialsChanged();
        }
    }
    public Material Material
    {
        get => Materials[0];
        set
        {
            if (_materials.Length == 0)
                _materials = [value];
            else
                Materials[0] = value;
            _own = true;
            MaterialsChanged();
        }
    }

    protected virtual void MaterialsChanged() { }

    /// <summary>The frame in which a camera last saw it.</summary>
    internal int SeenIn = -10;
    public bool IsVisible => Clock.Frames - SeenIn <= 1;

    private int _place;

    protected override void OnEnable()
    {
        _place = All.Count;
        All.Add(this);
    }

    protected override void OnDisable()
    {
        All[_place] = All[^1];
        All[_place]._place = _place;
        All.RemoveAt(All.Count - 1);
    }
}
