namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Base;

/// <summary>Holds one process-wide value per type.</summary>
public sealed class SingleModelHandler<T>
{
    private static SingleModelHandler<T>? _instance;

    public static SingleModelHandler<T> Instance => _instance ??= new();
    public T? Model { get; set; }
}
