/*
 * Contracts for creating an object from zero, one or two arguments.
 */
namespace Utils.Core;

public interface IFactory<out T>
{
    T Create();
}

public interface IFactory<in TP, out TR>
{
    TR Create(TP param);
}

public interface IFactory<in TP1, in TP2, out TR>
{
    TR Create(TP1 param1, TP2 param2);
}
